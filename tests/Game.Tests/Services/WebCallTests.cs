/*
 * Checks the calls to the web service against a StudioServer: what is sent, and what the caller
 * hears. Callbacks write into outcome, and the server's log shows the requests. Calls with a task
 * are run by Finish, while the others are awaited through outcome or the log. Host, token, user,
 * store and browser hook are static, so tests that set them affect one another unless they are put
 * back.
 */
using Brevant;
using Engine.Web;
using VYD;
using StudioApi = Brevant.ServerApi;

namespace Services;

public sealed class WebCallTests : EngineTest
{
    private readonly StudioServer server = new();
    private string outcome = "";

    public WebCallTests()
    {
        WebServiceSetting.Current.hostApiPath = server.Address;
        GameInstance.UserToken = "key";
    }

    public override void Dispose()
    {
        server.Dispose();
        WebServiceSetting.Current.hostApiPath = "";
        GameInstance.UserToken = null;
        base.Dispose();
    }

    /// <summary>
    /// Success ends just below 400. A message in the body is told as it stands, with its braces;
    /// JSON without a message gives an empty text. An empty body and one that isn't JSON each have
    /// a sentence of their own, with the title in front.
    /// </summary>
    [Theory]
    [InlineData(399, "", true, "done")]
    [InlineData(400, """{"message":"No {such} name"}""", false, "No {such} name")]
    [InlineData(500, """{"title":"x"}""", false, "")]
    [InlineData(500, "", false, "Title: Please, try again later..")]
    [InlineData(502, "<html>", false, "Title: Something went wrong..")]
    public void The_status_decides_and_the_service_says_why(int status, string body, bool isDone, string said)
    {
        server.Answer("/x", status, body);
        Assert.Equal(isDone, Finish(BaseServerApi.SendRequest(server.Address + "/x", "", "Title", () => outcome = "done", Fail)));
        Assert.Equal(said, outcome);
        Assert.StartsWith("GET /x Bearer ", server.Requests.Single());
    }

    [Fact]
    public void An_answer_that_is_no_record_is_a_failure()
    {
        // An array can't be read as a record and fails, but the word null is valid JSON and
        // succeeds. Callbacks must therefore be ready to receive null.
        server.Answer("/x", 200, "[1]").Answer("/null", 200, "null");
        Assert.False(Finish(BaseServerApi.SendRequest<UserData>(server.Address + "/x", "Title", _ => outcome = "read", Fail)));
        Assert.Equal("reponse format wrong: [1]", outcome);
        Assert.True(Finish(BaseServerApi.SendRequest<UserData>(server.Address + "/null", "Title", found => outcome = $"{found is null}", Fail)));
        Assert.Equal("True", outcome);
    }

    [Fact]
    public void Nobody_believes_in_a_change_that_never_arrived()
    {
        // With the listener stopped nobody takes the connection, so each of these calls has to end
        // in Fail.
        server.Dispose();
        Finish(StudioApi.RequestConfirmEmail("a@b", () => outcome = "done", Fail));
        Assert.Equal("Request Confirm Email Failed: Please, try again later..", outcome);
        // Emptied first, because the wait below ends as soon as there is any text in it.
        outcome = "";
        StudioApi.RequestGuestLogin(() => outcome = "done", Fail);
        Await(() => outcome.Length > 0, frame: 0.001);
        Assert.Equal("RequestGuestLogin Failed: Please, try again later..", outcome);
        Assert.False(Finish(StudioApi.RequestGuildWarsRankData(1, 1, _ => outcome = "read", Fail)));
        Assert.StartsWith("RequestGuildWarsRankData Failed", outcome);
    }

    [Fact]
    public void A_device_tells_its_hash_and_signs_in_with_its_number()
    {
        server.Answer("/log/device/", 200, "").Answer("/guestlogin", 200, "");
        Finish(StudioApi.LogDevice());
        StudioApi.RequestGuestLogin(() => outcome = "done", Fail);
        Await(() => outcome.Length > 0, frame: 0.001);
        // The log call was finished before the login began, so the first and the last request are
        // known to be these two.
        var (log, login) = (server.Requests.First(), server.Requests.Last());
        Assert.StartsWith($$"""POST /log/device/ - {"deviceID":"{{DeviceId.Hash}}","operatingSystem":""", log);
        // The operating system differs from machine to machine, so only the text before and after
        // it is compared.
        Assert.EndsWith($$""","type":"android","gameVersion":"{{AppVersion.Text}}"}""", log);
        Assert.DoesNotContain(DeviceId.Value, log);
        // The dash shows that no token is sent with a guest login, although the constructor has
        // set one.
        Assert.Equal($$"""POST /guestlogin - {"uid":"{{DeviceId.Value}}"}""", login);
    }

    /// <summary>
    /// The answer is a JSON text that is joined to the service's address. Joined directly,
    /// ".evil.example/" would name another host, and oops isn't JSON; in both cases the start page
    /// opens instead.
    /// </summary>
    [Theory]
    [InlineData("\"/top?key=1\"", "/top?key=1")]
    [InlineData("\".evil.example/\"", "/")]
    [InlineData("oops", "/")]
    public void Only_pages_of_the_service_are_opened(string answer, string opened)
    {
        // The hook catches the address in place of a real browser, and is taken away again after
        // the call.
        Browser.Opened = address => outcome = address;
        server.Answer("/topup/login", 200, answer);
        Finish(StudioApi.OpenWeb());
        Browser.Opened = null;
        Assert.Equal(server.Address + opened, outcome);
    }

    [Fact]
    public void The_next_account_sees_nothing_of_the_last()
    {
        server.Answer("/user/data", 200, """{"email":"a@b.c","isEmailVerified":true}""");
        Finish(StudioApi.GetUserData());
        Assert.Equal("a@b.c", StudioApi.UserData.email);
        GameInstance.UserId = "another";
        // The user changes twice, so the data must be gone whichever change clears it. An email
        // that isn't known is a single space, not an empty text.
        GameInstance.UserId = null;
        Assert.Equal(" ", StudioApi.UserData.email);
    }

    [Fact]
    public void Rankings_are_read_by_anybody_and_scores_written_by_servers_only()
    {
        VYD.ServerApi.LeaderboardApiPath = server.Address;
        server.Answer("/guildwar/gvmode/2", 200, """{"season":{"arraylist":[{"guildname":"Owls","score":7}],"rating":3}}""");
        // This must send nothing, which the Single below proves. Whatever it writes into outcome
        // is replaced by the next call.
        VYD.ServerApi.RequestUpdateGuildWars([new GuildWarsRankData()], 1, _ => outcome = "sent", Fail);
        Assert.True(Finish(
            VYD.ServerApi.RequestGuildWarsRankData(0, 2, found => outcome = $"{found!.season!.rating} {found.season.arraylist![0].guildname}", Fail)));
        Assert.Equal("3 Owls", outcome);
        Assert.Equal("""POST /guildwar/gvmode/2 - {"guildid":"0","count":50,"tokenkey":""}""", server.Requests.Single());
    }

    [Fact]
    public void A_purchase_is_sent_until_it_is_taken_and_confirmed_only_then()
    {
        var store = new TestStore();
        IPurchaseStore.Current = store;
        // The shop's purchase is refused with 500 at first, so it has to stay unconfirmed and be
        // sent again.
        server.Answer("/purchase/user/action", 200, "").Answer("/purchase/Google/create", 500, "");
        var manager = new GameObject("manager").Add<IAPManager>();
        Step();
        Assert.Equal("฿49", manager.GetLocalizedPriceWithCurrency("brevant.cash_49"));
        manager.BuyProduct("brevant.cash_49");
        Await(() => Purchases() == 1, frame: 0.001);
        // 180 frames of 0.05 seconds are 9 seconds of game time, in which no second try may come.
        Step(frames: 180, seconds: 0.05);
        Assert.Equal(1, Purchases());
        // From here on the service accepts, so the next try is the one that leads to the
        // confirmation.
        server.Answer("/purchase/Google/create", 200, "");
        Await(() => store.Confirmed.Count > 0, frame: 0.05);
        IPurchaseStore.Current = null;
        // One request was refused and one taken; after that nothing more is sent.
        Assert.Equal(2, Purchases());
        // The token is the one from the innermost layer of the store's receipt, and T1 is the
        // transaction that the store gave.
        Assert.Contains(
            """POST /purchase/Google/create Bearer key {"payload":null,"productID":"brevant.cash_49","purchaseToken":"secret","transactionID":"T1"}""",
            server.Requests);
    }

    [Fact]
    public void Whoever_waits_for_a_purchase_hears_that_it_cannot_be()
    {
        var store = new TestStore();
        IPurchaseStore.Current = store;
        server.Answer("/purchase/user/action", 200, "");
        var manager = new GameObject("manager").Add<IAPManager>();
        Step();
        manager.RefreshForSendProduct(); // another test may have had a store
        // Products stand in the order in which the manager named them. The second must be
        // brevant.cash_149 for the first message below to come.
        store.Products[1].IsAvailable = false;
        // The first id is known but not available, the second isn't sold at all. Each must reach
        // its callback with false and its own reason.
        foreach (var id in (string[])["brevant.cash_149", "brevant.cash_0"])
        {
            GameInstance.PurchaseCallback = (isBought, why) => outcome += $"{isBought} {why}\n";
            manager.BuyProduct(id);
        }
        IPurchaseStore.Current = null;
        Assert.Equal("False the product is not availiable.\nFalse BuyProduct brevant.cash_0 failed: the product is null.\n", outcome);
    }

    /// <summary>
    /// Counts each try, whether it was refused or taken.
    /// </summary>
    private int Purchases() => server.Requests.Count(request => request.Contains("/purchase/Google/create"));

    private void Fail(string message) => outcome = message;
}
