using Torvane.MMO;

namespace Items;

public class HomeLoadingTests : LivingHeroTest
{
    [Fact]
    public void WhatIsBeingBuiltIsAskedForUntilItIsKnown()
    {
        new GameObject("Server").Add<Server>();
        Finish(Ann.LoadHome());
        Assert.Equal(7, Ann.BuildRoomId);
    }

    private sealed class Server : MMOServerInstance, IDatabaseClient
    {
        private bool isAsked;

        public Server() => useCustomDatabaseClient = true;

        public Task<DatabaseApiResult<UpdateBuildHomeResp>> GetBuildHomeDataAsync(CommonCharacterReq request)
        {
            var result = new DatabaseApiResult<UpdateBuildHomeResp> { IsError = !isAsked, Response = new() { RoomId = isAsked ? 7 : 0 } };
            isAsked = true;
            return Task.FromResult(result);
        }
    }
}
