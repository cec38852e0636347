/*
 * Checks that English sentences from a server are recognised and read in the player's language.
 * Translate finds the pattern a sentence was made from, takes out its names and numbers and puts
 * them into the text stored under "K->" and the pattern. Language and texts are shared by the
 * whole program, so the constructor sets both and Dispose puts them back.
 */
namespace Core;

public sealed class ServerSentenceTests : GameTest
{
    /// <summary>
    /// Kept before the constructor replaces the table, for Dispose.
    /// </summary>
    private readonly Dictionary<string, string> texts = LanguageManager.Texts;

    public ServerSentenceTests()
    {
        // The monster has a title in both languages, so its name in a sentence can be translated.
        GameInstance.AddCharacters([new MonsterCharacter { Name = "Bear", defaultTitle = "Old Bear", languageSpecificTitles = [new() { key = "VIET", value = "Gấu già" }] }]);
        LocalizeManager.Instance.SetLanguage(ELanguage.VN);
        LanguageManager.Texts = new()
        {
            [$"K->{ServerSentences.RoyaleHasStarted}"] = "{0} phút!",
            [$"K->{ServerSentences.Kills}"] = "{1} ngã, {0} thắng",
            [$"K->{ServerSentences.BossIsSlain}"] = "{0} hạ {1}",
            [$"K->{ServerSentences.IsCrafted}"] = "{0} làm {1}",
            [$"K->{ServerSentences.WarIsWon}"] = "{1}: {0}",
            [$"K->{ServerSentences.WarHasBest}"] = "{1}: {0}",
            [$"K->{ServerSentences.RoyaleWillBegin}"] = "{0} giờ",
            [$"K->{ServerSentences.RoyaleGivesTwice}"] = "Gấp đôi",
        };
    }

    /// <summary>
    /// The cases cover names that change places, colour tags that stay around the text, and two
    /// sentences in one message. Numbers are written anew, as 2190 becomes 2,190, but a player
    /// called 1250 stays as he is, and a {0} within a name isn't filled in. A message that fits no
    /// pattern comes back unchanged.
    /// </summary>
    [Theory]
    [InlineData("Battle Royale has started. You have only 5 minutes to join at NPC Dominion.", "5 phút!")]
    [InlineData("<color=#FF5050>Bob kills Eva of Moss.</color>", "<color=#FF5050>Eva of Moss ngã, Bob thắng</color>")]
    [InlineData("<color=#FF7D50>Old Bear was MVP by killing Old Bear.</color>", "<color=#FF7D50>Old Bear hạ Gấu già</color>")] // players keep their names
    [InlineData("[Bob] successfully crafted Iron {0}. Congratulation!", "Bob làm Iron {0}")]
    [InlineData(
        "Guild [Larks] got 2190 points win this guild raid wars. Congratulation!\nPlayer [1250] got 4 points win the MVP. Congratulation!", "2,190: Larks\n4: 1250")]
    [InlineData("Battle Royale will begin at 18:00. Prepare to join NPC Dominion. It is an extra round with double rewards!", "18 giờ Gấp đôi")]
    [InlineData("Bob kills Eva. The gates open!", "Bob kills Eva. The gates open!")] // by hand
    public void WhatServersSayIsReadInThePlayersLanguage(string said, string read) => Assert.Equal(read, ServerSentences.Translate(said));

    [Theory]
    [InlineData("Eva of Moss", 1250)]
    [InlineData("", 0)] // a guild that has broken up, which isn't named without brackets
    public void EachSentenceIsTakenForItself(string name, int points) =>
        Assert.All(
            ServerSentences.All.Where(sentence => name.Length > 0 || sentence.Contains("[{0}]")),
            sentence => Assert.True(ServerSentences.Says(TextFormat.Format(sentence, name, points), sentence)));

    public override void Dispose()
    {
        LanguageManager.Texts = texts;
        LocalizeManager.Instance.SetLanguage(ELanguage.EN);
        base.Dispose();
    }
}
