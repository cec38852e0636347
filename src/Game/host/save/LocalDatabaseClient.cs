/*
 * Answers database requests on a host from the characters in the game, without a store of its own
 * for cash or VIP experience. TryFind leads from user id to character; if it finds none, the
 * changing requests return IsError and alter nothing.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>
/// On a host there are no accounts: what a user owns belongs to the character, and is saved with it.
/// </summary>
internal sealed partial class LocalDatabaseClient : IDatabaseClient
{
    private static readonly int savedVipExp = GenericUtils.GenerateHashId("VipExp");

    public Task<DatabaseApiResult<CashResp>> ChangeCashAsync(ChangeCashReq request)
    {
        // Added as long, so the sum can't wrap before it is checked: 2147483000 plus 1000 is above
        // int.MaxValue and is refused, as is a total below 0.
        if (!TryFind(request.UserId, out var player) || (long)player.UserCash + request.ChangeAmount is not (>= 0 and <= int.MaxValue))
            return Task.FromResult(new DatabaseApiResult<CashResp> { IsError = true });
        player.UserCash += request.ChangeAmount;
        return Task.FromResult(new DatabaseApiResult<CashResp> { Response = new() { Cash = player.UserCash } });
    }

    /// <summary>The amount is the new total.</summary>
    public Task<DatabaseApiResult<VipExpResp>> ChangeVipExpAsync(ChangeVipExpReq request)
    {
        if (!TryFind(request.UserId, out var player))
            return Task.FromResult(new DatabaseApiResult<VipExpResp> { IsError = true });
        player.SetPrivateInt32(savedVipExp, request.ChangeAmount);
        return Task.FromResult(new DatabaseApiResult<VipExpResp> { Response = new() { VipExp = request.ChangeAmount } });
    }

    /// <summary>Others are users of their own.</summary>
    public Task<DatabaseApiResult<CharactersResp>> ReadCharactersAsync(ReadCharactersReq request) =>
        Task.FromResult(new DatabaseApiResult<CharactersResp> { Response = new() { List = [] } });

    public static void RestoreVipExp(BasePlayerCharacterEntity player)
    {
        // Zero or less leaves the entity's VipExp as it is.
        if (player.GetPrivateInt32(savedVipExp) is > 0 and var exp)
            player.VipExp = exp;
    }

    private static bool TryFind(string? userId, [NotNullWhen(true)] out IPlayerCharacterData? player)
    {
        // Set first because the lookup is skipped when the id or the user handlers are null; the
        // result is then false.
        player = null;
        return userId is not null && GameInstance.ServerUserHandlers?.TryGetPlayerCharacterByUserId(userId, out player) == true;
    }
}
