/*
 * These tests cover how passwords are checked and how access tokens replace one another. The first
 * works on the hashing classes alone, without a service; the second starts a service on SQLite and
 * asks it through a connection, so order matters there: a user must exist before a token can be
 * stored for him.
 */
namespace Database;

public class LoginTests : ServiceTest
{
    [Fact]
    public void AnOldPasswordOpensOnceAndIsKeptBetterFromThenOn()
    {
        Assert.True(PasswordHashing.PasswordVerify("word", GenericUtils.GetMD5("word")));
        // The comparison is exact, so the same digest in capitals is refused.
        Assert.False(PasswordHashing.PasswordVerify("word", GenericUtils.GetMD5("word").ToUpperInvariant()));
        var login = new DefaultDatabaseUserLogin(new() { PasswordSaltPostfix = "salt" });
        Assert.True(login.VerifyPassword("word", GenericUtils.GetMD5("wordsalt")));
        var hash = login.GetHashedPassword("word");
        Assert.Equal((true, false, false), (login.VerifyPassword("word", hash), login.VerifyPassword("Word", hash), PasswordHashing.IsOld(hash)));
        // The same password gives another hash at each call, so hashes can't be compared; only
        // VerifyPassword can tell.
        Assert.NotEqual(hash, login.GetHashedPassword("word"));
        Assert.Matches("^[a-zA-Z0-9_-]{16}$", login.GenerateNewId());
    }

    [Fact]
    public void OnlyTheLastTokenCounts()
    {
        Start("SQLite");
        var central = Join();
        var user = MakeUser(central, "ada");
        Assert.Equal("", Finish(central.ValidateUserLoginAsync(new() { Username = "ada", Password = "Word" })).Response.UserId);
        // An unknown name gets the same answer as a wrong password.
        Assert.Equal("", Finish(central.ValidateUserLoginAsync(new() { Username = "nobody", Password = "word" })).Response.UserId);
        Assert.False(IsRight(""));
        Renew("first");
        Assert.True(IsRight("first"));
        Renew("second");
        Assert.Equal((false, true), (IsRight("first"), IsRight("second")));
        Renew("");
        Assert.False(IsRight(""));

        void Renew(string token) => Assert.True(Finish(central.UpdateAccessTokenAsync(new() { UserId = user, AccessToken = token })).IsSuccess);

        bool IsRight(string token) => Finish(central.ValidateAccessTokenAsync(new() { UserId = user, AccessToken = token })).Response.IsPass;
    }
}
