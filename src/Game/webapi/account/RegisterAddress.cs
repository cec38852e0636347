/*
 * Looks up the register address in the client's network settings. When it returns false it has
 * already given onFailed the reason, so callers just stop.
 */
using System.Diagnostics.CodeAnalysis;
using Torvane.MMO;

namespace Brevant;

/// <summary>The account service that belongs to the first server in the list.</summary>
internal static class RegisterAddress
{
    public static bool TryFind(CALLBACK<string> onFailed, [NotNullWhen(true)] out string? address)
    {
        address = null;
        // The pattern fails alike on a missing client, missing settings and an empty list.
        if (MMOClientInstance.Singleton?.networkSettings is not [var first, ..])
            onFailed("Internal Error: NetworkSettings not found");
        else if (string.IsNullOrEmpty(first.registerApi))
            onFailed("Internal Error: api url not found");
        else
            address = first.registerApi;
        return address is not null;
    }
}
