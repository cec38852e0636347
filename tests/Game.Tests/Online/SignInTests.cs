/*
 * Sends account and character requests to the central server through test clients and checks both
 * the answers and the rows kept in Database. Connect gives a client that is not signed in, while
 * SignIn gives one whose account, with the password "secret", is already in use. Ask and Await let
 * the callbacks and disconnects arrive before a test goes on. The tests read the token from the
 * user's row, so they can compare it or present it again through Return after the connection is
 * gone.
 */
using Engine.Net;
using Torvane.MMO;

namespace Online;

public sealed class SignInTests : CentralTest
{
    [Fact]
    public void SomebodyNewRegistersAndMakesACharacter()
    {
        var player = Connect();
        Assert.Equal(UITextKeys.NONE, Register(player, "ada", "secret", "ada@example.org"));
        var login = Login(player, "ada", "secret");
        Assert.Equal((UITextKeys.NONE, Database.Users["ada"].Token), (login.message, login.accessToken));
        Assert.Equal(32, login.accessToken.Length);
        // Registering makes no character by itself, so the single one found further down must come
        // from Create.
        Assert.Empty(ListCharacters(player));
        Assert.Equal(UITextKeys.NONE, Create(player, "Ada"));
        var character = Assert.Single(ListCharacters(player));
        Assert.Equal(("Ada", Hunter.DataId, login.userId, Map.Id), (character.CharacterName, character.DataId, character.UserId, character.CurrentMapName));
    }

    /// <summary>
    /// Each row breaks one rule. "BOB" differs from the stored "bob" only in case and still counts
    /// as taken.
    /// </summary>
    [Theory]
    [InlineData("a", "secret", "", UITextKeys.UI_ERROR_USERNAME_TOO_SHORT)]
    [InlineData("abcdefghijklmnopqrstuvwxyz", "secret", "", UITextKeys.UI_ERROR_USERNAME_TOO_LONG)]
    [InlineData("a b", "secret", "", UITextKeys.UI_ERROR_INVALID_USERNAME)]
    [InlineData("ada", "s", "", UITextKeys.UI_ERROR_PASSWORD_TOO_SHORT)]
    [InlineData("ada", "secret", "nowhere", UITextKeys.UI_ERROR_INVALID_EMAIL)]
    [InlineData("ada", "secret", "bob@example.org", UITextKeys.UI_ERROR_EMAIL_ALREADY_IN_USE)]
    [InlineData("BOB", "secret", "", UITextKeys.UI_ERROR_USERNAME_EXISTED)]
    public void AnAccountIsRefused(string username, string password, string email, UITextKeys why)
    {
        // The last two rows need bob's name and address to collide with. He is also the one user
        // that may be left at the end, which shows that a refused registration adds no row.
        Database.CreateUserLoginAsync(new() { Username = "bob", Password = "secret", Email = "bob@example.org" });
        Assert.Equal(why, Register(Connect(), username, password, email));
        Assert.Single(Database.Users);
    }

    [Fact]
    public void WhoTriesPasswordsIsStopped()
    {
        var player = SignIn("ada");
        // The guesses "0" to "3" are answered as wrong passwords. The number four holds after the
        // sign-in that SignIn has already made.
        for (var i = 0; i < 4; i++)
            Assert.Equal(UITextKeys.UI_ERROR_INVALID_USERNAME_OR_PASSWORD, Login(player, "ada", $"{i}").message);
        // The password is right this time, so the refusal can only come from the earlier tries.
        Assert.Equal(UITextKeys.UI_ERROR_SERVICE_NOT_AVAILABLE, Login(player, "ada", "secret").message);
    }

    [Fact]
    public void TheNewestSignInWins()
    {
        var older = SignIn("ada");
        var token = Database.Users["ada"].Token;
        var reason = UITextKeys.NONE;
        // Has to be attached before the second login, which is what makes the server drop this
        // client.
        older.onClientDisconnected += (_, _, message) => reason = message;
        var newer = Connect();
        Assert.Equal(UITextKeys.NONE, Login(newer, "ada", "secret").message);
        Assert.Equal(ResponseCode.Error, Ask<ResponseCharactersMessage>(older.RequestCharacters).Code);
        Await(() => !older.IsClient, "the older one is still there");
        Assert.Equal(UITextKeys.UI_ERROR_ACCOUNT_LOGGED_IN_BY_OTHER, reason);
        // The token was read before the second login, which replaced it, so it no longer opens the
        // account.
        Assert.Equal(UITextKeys.UI_ERROR_INVALID_USER_TOKEN, Return(Connect(), "user0", token));
        Assert.Empty(ListCharacters(newer));
    }

    [Fact]
    public void ATokenIsGoodUntilItsOwnerSignsOut()
    {
        // Stopping the client only cuts the connection. The token outlives that, but not the
        // logout below.
        SignIn("ada").StopClient();
        var token = Database.Users["ada"].Token;
        var player = Connect();
        Assert.Equal(UITextKeys.NONE, Return(player, "user0", token));
        Assert.Equal(ResponseCode.Success, Ask<EmptyMessage>(player.RequestUserLogout).Code);
        Assert.Equal(ResponseCode.Error, Ask<ResponseCharactersMessage>(player.RequestCharacters).Code);
        Assert.Equal(UITextKeys.UI_ERROR_INVALID_USER_TOKEN, Return(player, "user0", token));
        // An empty token must not pass as a match for a user who has signed out.
        Assert.Equal(UITextKeys.UI_ERROR_INVALID_USER_TOKEN, Return(player, "user0", ""));
    }

    [Fact]
    public void BannedUsersLearnUntilWhen()
    {
        SignIn("ada").StopClient();
        // The ban goes straight into the row after a normal sign-in, and 60 seconds are enough
        // that it doesn't run out during the test.
        var until = Database.Users["ada"].UnbanTime = DateTimeOffset.UtcNow.ToUnixTimeSeconds() + 60;
        var login = Login(Connect(), "ada", "secret");
        Assert.Equal((UITextKeys.UI_ERROR_USER_BANNED, until, ""), (login.message, login.unbanTime, login.accessToken));
        Assert.Equal(UITextKeys.UI_ERROR_USER_BANNED, Return(Connect(), "user0", Database.Users["ada"].Token));
    }

    [Fact]
    public void CharactersAreRefused()
    {
        Assert.Equal(UITextKeys.UI_ERROR_NOT_LOGGED_IN, Create(Connect(), "Ada"));
        var player = SignIn("ada");
        // "Ada" has three characters as well and is accepted, so the spaces around a name are
        // taken off before its length is checked.
        Assert.Equal(UITextKeys.UI_ERROR_CHARACTER_NAME_TOO_SHORT, Create(player, " A "));
        Assert.Equal(UITextKeys.UI_ERROR_CHARACTER_NAME_TOO_LONG, Create(player, "AbcdefghijklmnopQ"));
        Assert.Equal(UITextKeys.UI_ERROR_INVALID_CHARACTER_NAME, Create(player, "A_da"));
        Assert.Equal(UITextKeys.UI_ERROR_INVALID_CHARACTER_DATA, Create(player, "Ada", dataId: 1));
        Assert.Equal(UITextKeys.UI_ERROR_INVALID_CHARACTER_ENTITY, Create(player, "Ada", entityId: 1));
        // Fills every place with Ada0, Ada1 and so on. The taken name is then still reported as
        // taken, so that check comes before the one for free places. "Ada9" is only a new name
        // while maxCharacterSaves is at most 9.
        for (var i = 0; i < Game.maxCharacterSaves; i++)
            Assert.Equal(UITextKeys.NONE, Create(player, $"Ada{i}"));
        Assert.Equal(UITextKeys.UI_ERROR_CHARACTER_NAME_EXISTED, Create(player, "Ada1"));
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ALLOWED, Create(player, "Ada9"));
    }

    private static UITextKeys Return(CentralNetworkManager player, string userId, string token) =>
        Ask<ResponseValidateAccessTokenMessage>(callback => player.RequestValidateAccessToken(userId, token, callback)).Response.message;
}
