/*
 * Keeps the room and completion time of a character's home as private numbers on the character,
 * who must be in the game for reading and writing alike. The time is a long and is split into two
 * ints, which the getter joins again.
 */
namespace Torvane;

internal sealed partial class LocalDatabaseClient
{
    private static readonly int savedRoom = GenericUtils.GenerateHashId("HomeRoom");

    // Ticks need two numbers.
    private static readonly int savedDone = GenericUtils.GenerateHashId("HomeDone");
    private static readonly int savedDoneRest = GenericUtils.GenerateHashId("HomeDoneRest");

    public Task<DatabaseApiResult<UpdateBuildHomeResp>> UpdateBuildHomeAsync(UpdateBuildHomeReq request)
    {
        if (FindCharacter(request.CharacterId) is not { } player)
            return Task.FromResult(new DatabaseApiResult<UpdateBuildHomeResp> { IsError = true });
        player.SetPrivateInt32(savedRoom, request.RoomId);
        // The upper 32 bits go here and the lower ones into the next number: 4294967301 is stored
        // as 1 and 5.
        player.SetPrivateInt32(savedDone, (int)(request.CompletedTime >> 32));
        player.SetPrivateInt32(savedDoneRest, unchecked((int)request.CompletedTime));
        return GetBuildHomeDataAsync(new() { CharacterId = request.CharacterId });
    }

    public Task<DatabaseApiResult<UpdateBuildHomeResp>> GetBuildHomeDataAsync(CommonCharacterReq request)
    {
        if (FindCharacter(request.CharacterId) is not { } player)
            return Task.FromResult(new DatabaseApiResult<UpdateBuildHomeResp> { IsError = true });
        // The lower half must pass through uint. Stored as -1 it stands for 4294967295; widened as
        // an int, its sign would fill the upper half with ones.
        var done = (long)player.GetPrivateInt32(savedDone) << 32 | unchecked((uint)player.GetPrivateInt32(savedDoneRest));
        return Task.FromResult(
            new DatabaseApiResult<UpdateBuildHomeResp> { Response = new() { RoomId = player.GetPrivateInt32(savedRoom), CompletedTime = done } });
    }

    private static IPlayerCharacterData? FindCharacter(string? id) =>
        id is not null && GameInstance.ServerUserHandlers?.TryGetPlayerCharacterById(id, out IPlayerCharacterData? player) == true ? player : null;
}
