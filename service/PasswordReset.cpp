/*
 * Lets a player who forgot the password choose a new one through a mailed link. AskForReset stores
 * the hash of a fresh token with its end time, then mails the token itself. ResetForm serves the
 * page behind the link and also takes the form that this page posts. Reset hashes the token it is
 * given, looks for that hash, and trades the row for the new password in one transaction.
 */
#include "Asking.h"
#include "Passwords.h"
#include "Service.h"

#include <cstdio>

namespace {

// The mail and the page for an old link both speak of an hour, so they change along with this.
constexpr double linkSeconds = 3'600;

// Setting bit 32 turns a capital into a small letter: 'B' is 66, becomes 98 or 'b', and gives 11.
// What is no hex digit gives -1.
int HexValue(char c) {
    return c >= '0' && c <= '9' ? c - '0' : (c | 32) >= 'a' && (c | 32) <= 'f' ? (c | 32) - 'a' + 10 : -1;
}

// One field of a form, or of the part of an address behind the question mark.
std::string FormField(const std::string& form, const std::string& name) {
    // With '&' put in front, the first field is found like the others, and "token" doesn't match
    // the end of a longer name.
    const std::string all = '&' + form, start = '&' + name + '=';
    const std::size_t found = all.find(start);
    std::string value;
    for (std::size_t at = found + start.size(); found != all.npos && at < all.size() && all[at] != '&'; ++at)
        if (all[at] == '%' && at + 2 < all.size() && HexValue(all[at + 1]) >= 0 && HexValue(all[at + 2]) >= 0) {
            value += static_cast<char>(16 * HexValue(all[at + 1]) + HexValue(all[at + 2]));
            at += 2;
        } else
            value += all[at] == '+' ? ' ' : all[at];
    return value;
}

// The content goes in unescaped, so callers must pass only what they wrote or checked. The
// referrer rule keeps the token in the address from being sent on to other sites.
std::string Page(const std::string& content) {
    return "<!doctype html><html lang=en><meta charset=utf-8><meta name=viewport content='width=device-width'>"
           "<meta name=referrer content=no-referrer><title>New password</title>"
           "<style>body{font:17px sans-serif;max-width:20em;margin:4em auto;padding:0 1em}"
           "input,button{font:inherit;width:100%;box-sizing:border-box;padding:.6em;margin:.4em 0}</style>" +
           content;
}

}

Service::Json Service::AskForReset(const Asked& asked) {
    const std::string email = Email(asked.what);
    const double now = options.now();
    Need(!options.mail.empty(), "this service sends no mail", 501);
    // The limit for the address is asked only when the sender has passed its own.
    Need(formsFromOne.Allows(asked.request.from, now) && mailsToOne.Allows(email, now), "too many requests", 429);

    const std::string token = NewToken();
    Data().Write([&](Connection& db) {
        db("DELETE FROM resets WHERE until < ?", std::int64_t(now));
        // An unknown address selects no row, so nothing is inserted and the refusal below rolls
        // the transaction back.
        db("INSERT INTO resets SELECT ?, id, ? FROM accounts WHERE email = ?", TokenHash(token), std::int64_t(now + linkSeconds),
           email);
        Need(db.Changes() == 1, "no such account", 404);
    });
    // Sent after the commit, so the link already works when it arrives and no other write waits
    // for the mail command.
    Need(Mail("To: " + email +
              "\nSubject: A new password\n\n"
              "Somebody, you we hope, has asked for a new password for your game. Choose one here within an hour:\n\n" +
              options.site + "/reset?token=" + token + "\n\nIf it was not you, nothing has changed.\n"),
         "the mail could not be sent", 502);
    return Json::object();
}

// One at a time, so that a command that hangs keeps no more than one thread.
bool Service::Mail(const std::string& message) {
    const std::unique_lock lock(mailing, std::try_to_lock);
    Need(lock.owns_lock(), "too many requests", 429);
    std::FILE* command = popen(options.mail.c_str(), "w");
    if (!command)
        return false;
    const bool written = std::fwrite(message.data(), 1, message.size(), command) == message.size();
    // pclose comes first, so the command is waited for even when writing fell short.
    const bool isSent = pclose(command) == 0 && written;
    if (!isSent)
        options.log("failed: the mail command");
    return isSent;
}

// A plain page for a browser, which the link in the mail opens.
Service::Reply Service::ResetForm(const Request& request) {
    const auto page = [](int status, const std::string& content) {
        return Reply{.status = status, .body = Page(content), .type = "text/html"};
    };
    const bool sent = request.method == "POST";
    const std::string token = FormField(sent ? request.body : request.query, "token");
    const std::string password = FormField(request.body, "password");
    // NewToken writes small hex digits only. The token goes into the form without quotes, so this
    // check has to stay ahead of it.
    if (token.empty() || token.find_first_not_of("0123456789abcdef") != token.npos)
        return page(400, "<p>This link is not complete. Copy all of it from the mail.");

    const std::string form = "<form method=post action=reset><input type=hidden name=token value=" + token +
                             "><label>Your new password<input type=password name=password minlength=8 autocomplete=new-password "
                             "autofocus required></label><button>Set it</button></form>";
    if (!sent)
        return page(200, form);
    // The browser's minlength binds only those who use the form.
    if (password.size() < 8 || password.size() > longestPassword)
        return page(400, "<p>Please choose a password of 8 characters or more." + form);
    if (!Reset(token, password))
        return page(410, "<p>This link has been used, or it is older than an hour. Ask for a new one in the game.");
    return page(200, "<p>Your password is changed. Log in to the game with it.");
}

// Whoever had got in with the old password is out.
bool Service::Reset(const std::string& token, const std::string& password) {
    const std::string known = TokenHash(token);
    std::int64_t account = 0;
    Data().Read([&](Connection& db) {
        for (const auto& row : db("SELECT account FROM resets WHERE token = ? AND until > ?", known, std::int64_t(options.now())))
            account = row.Number(0);
    });
    if (account == 0)
        return false;
    // Hashing is slow by design; inside Write it would hold up all other writes.
    const std::string hash = PasswordHash(password);
    Data().Write([&](Connection& db) {
        db("DELETE FROM resets WHERE token = ?", known);
        // Two requests with one link can both pass the read above. Only the first to delete the
        // row goes on; the other is refused with nothing changed.
        Need(db.Changes() == 1, "this link has just been used", 410);
        // Other links mailed to this account end here as well.
        db("DELETE FROM resets WHERE account = ?", account);
        db("DELETE FROM sessions WHERE account = ?", account);
        db("UPDATE accounts SET password = ? WHERE id = ?", hash, account);
    });
    return true;
}
