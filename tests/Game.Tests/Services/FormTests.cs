/*
 * Builds two screens from code under one canvas and uses them as a player would. The first test
 * fills a RegisterPanel, agrees to the terms, presses the button and reads the error text. The
 * second lets a UINewsFeed fetch from a StudioServer, closes it and makes another, which must stay
 * quiet. Objects are switched off while they are put together and on when their fields are set.
 */
using Brevant;
using Engine.Storage;
using Engine.Widgets;

namespace Services;

public sealed class FormTests : EngineTest
{
    private readonly StudioServer server = new();
    private readonly GameObject screen = Canvas.Make("screen").GameObject;

    public override void Dispose()
    {
        server.Dispose();
        // What was read is known to a newly made feed too, so it outlasts the object. It is
        // deleted so that the next test begins with unread news.
        Preferences.Delete("last_read_news");
        base.Dispose();
    }

    /// <summary>
    /// The rows follow the order of the checks: name, password, confirmation, email. In the third
    /// row both password and confirmation are empty, and only the password is told. "robin" has 5
    /// characters and "thirteen.long" 13, each one outside 6 to 12; the last row has no mistake.
    /// </summary>
    [Theory]
    [InlineData("", "secret", "secret", "a@b", "*User name is empty.")]
    [InlineData("robin", "secret", "secret", "a@b", "*User name must be 6 - 12 characters.")]
    [InlineData("marian", "", "", "a@b", "*Password is empty.")]
    [InlineData("marian", "thirteen.long", "thirteen.long", "a@b", "*Password must be 6 - 12 characters.")]
    [InlineData("marian", "secret", "", "a@b", "*Confirm Password is empty.")]
    [InlineData("marian", "secret", "Secret", "a@b", "*Password and Confirm Password are not the same.")]
    [InlineData("marian", "secret", "secret", "", "*Email is empty.")]
    [InlineData("marian", "secret", "secret", "@b", "*Email is incorrect format.")]
    [InlineData("marian", "secret", "secret", "a@b", "")]
    public void The_first_mistake_is_told(string name, string password, string again, string email, string mistake)
    {
        var form = new GameObject("form", screen);
        // The panel is added to an inactive object so that nothing in it wakes before its fields
        // are filled.
        form.SetActive(false);
        var panel = form.Add<RegisterPanel>();
        (panel.userNameText, panel.passwordText, panel.confirmPasswordText, panel.emailText) = (Field(name), Field(password), Field(again), Field(email));
        (panel.errorText, panel.errorMessageText) = (Text(), Text());
        (panel.errorMessagePopup, panel.messagePopup) = (new("refused", screen), new("done", screen));
        (panel.termOfServiceAgreement, panel.submitButton) = (new GameObject("agree", screen).Add<Toggle>(), new GameObject("send", screen).Add<Button>());
        form.SetActive(true);
        // The button stays locked until the terms are agreed to, so the toggle has to come before
        // the press.
        Assert.False(panel.submitButton.IsInteractable);
        panel.termOfServiceAgreement.IsOn = true;
        panel.submitButton.Press();
        Assert.Equal(mistake, panel.errorText.text);

        InputFieldWrapper Field(string typed)
        {
            var made = new GameObject("field", screen).Add<InputFieldWrapper>();
            made.text = typed;
            return made;
        }
    }

    [Fact]
    public void News_open_by_themselves_until_they_are_closed()
    {
        server.Answer("/news", 200, "A market opens");
        var news = Feed();
        StepUntilRead();
        Assert.Equal(("A market opens", true), (news.newsFeedTextUI!.text, news.IsVisible()));
        // Closing is what marks the news as read for today.
        news.Hide();
        Assert.True(news.IsReadToday());
        Feed();
        Step(10);
        // Both requests came from the first feed; the second one asked for nothing in its 10
        // frames.
        Assert.Equal(2, server.Requests.Count);

        UINewsFeed Feed()
        {
            var made = new GameObject("news", screen);
            made.SetActive(false);
            var feed = made.Add<UINewsFeed>();
            (feed.newsFeedURL, feed.newsFeedTextUI, feed.root) = ($"{server.Address}/news", Text(), new GameObject("box", screen));
            // It starts hidden, so being visible later shows that it opened by itself.
            feed.hideOnAwake = true;
            made.SetActive(true);
            return feed;
        }

        // Showing it asks once more; by then everything has arrived.
        void StepUntilRead()
        {
            // Runs at least 60 frames, then goes on only while the second request is missing, up
            // to 5000 frames. With 5 ms of sleep each, that gives up after about 25 seconds.
            for (var i = 0; i < 60 || i < 5000 && server.Requests.Count < 2; i++)
            {
                // The server answers in real time on other threads, so frames alone would run out
                // before it has had a chance.
                Thread.Sleep(5);
                Step();
            }
        }
    }

    private TextWrapper Text() => new GameObject("text", screen).Add<TextWrapper>();
}
