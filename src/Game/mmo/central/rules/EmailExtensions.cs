using System.Net.Mail;

namespace Torvane.MMO;

public static class EmailExtensions
{
    /// <summary>An address and nothing else: no name, no brackets, no spaces around it.</summary>
    public static bool IsValidEmail(this string email) =>
        !string.IsNullOrWhiteSpace(email) && !email.Trim().EndsWith('.') && MailAddress.TryCreate(email, out var address) && address.Address == email;
}
