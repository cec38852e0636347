/*
 * Shows quest after quest in Hanna's open talk and measures whether the facts fit without
 * scrolling, in several languages and with or without the bag open. Quests that don't fit are
 * gathered in a list, so one run names them all.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Screens;

/// <summary>Nobody has to scroll for what he is to get.</summary>
public class QuestOfferTests : ScreenTest
{
    [Theory]
    [InlineData("ENG", ELanguage.EN, false)]
    [InlineData("ENG", ELanguage.EN, true)]
    [InlineData("VIET", ELanguage.VN, true)]
    [InlineData("FIL", ELanguage.PH, true)]
    public void AnOfferIsSeenWholeAlsoBesideTheBag(string language, ELanguage texts, bool isBesideBag)
    {
        Enter();
        LanguageManager.ChangeLanguage(language);
        LocalizeManager.Instance.SetLanguage(texts);
        TalkTo("Hanna");
        if (isBesideBag)
            Press(Key.I);
        Step(10);
        List<string> cut = [];
        var seen = 0;
        foreach (var quest in GameInstance.Quests.Values.Where(quest => quest.repeatType == QuestRepeatType.None || QuestPlaces.FindGiver(quest) is not null))
        {
            First<UINpcDialog>().Data = new NpcDialog { title = quest.Title, type = NpcDialogType.Quest, quest = quest };
            Step(3);
            var facts = NpcDialogPopup.Instance!.GameObject.GetAllInChildren<ScrollView>().Single(view => view.GameObject is { ActiveInHierarchy: true, Name: "Facts" });
            // What the content is taller than its view is what one would have to scroll for; half
            // a unit is let pass as rounding.
            var hidden = facts.Content.Height - ((RectTransform)facts.Transform).Height;
            if (hidden > 0.5f)
                cut.Add($"{quest.Id} by {hidden:0.#}");
            if (facts.Content.Height > 50)
                seen++;
        }
        Assert.Empty(cut);
        // Without this count the test would also pass if the facts stayed empty.
        Assert.True(seen > 40, $"only {seen} are offered");
    }
}
