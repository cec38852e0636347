/*
 * Checks that loading a home asks the database again after a failed answer, and keeps the room id
 * from the good one.
 */
namespace Items;

public class HomeLoadingTests : LivingHeroTest
{
    [Fact]
    public void WhatIsBeingBuiltIsAskedForUntilItIsKnown()
    {
        Manager.Bank = new SlowStore();
        Finish(Ann.LoadHome());
        Assert.Equal(7, Ann.BuildRoomId);
    }

    private sealed class SlowStore : IDatabaseClient
    {
        private bool isAsked;

        public Task<DatabaseApiResult<UpdateBuildHomeResp>> GetBuildHomeDataAsync(CommonCharacterReq request)
        {
            // The first answer is an error with room 0, so only a second request can bring the 7.
            var result = new DatabaseApiResult<UpdateBuildHomeResp> { IsError = !isAsked, Response = new() { RoomId = isAsked ? 7 : 0 } };
            isAsked = true;
            return Task.FromResult(result);
        }
    }
}
