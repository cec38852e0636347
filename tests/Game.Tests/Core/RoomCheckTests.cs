/*
 * Checks RoomCheck, which reports labels whose longest translation doesn't fit their button. The
 * widths are measured from the real texts of one key, so the check holds whatever the font. A
 * button passes with 16 more than its longest text, whether that width is its own or its share of
 * a row.
 */
using Brevant;
using Engine.Widgets;

namespace Core;

public class RoomCheckTests : GameTest
{
    [Fact]
    public void WordsOnButtonsHaveRoomInTheLongestLanguage()
    {
        var panel = Assets.Load<GameObject>("Play/OwnPanel")!.Copy(active: false);
        AddButton("Wide", 400, grows: false);
        // A button with a RowLayout grows with its words, so its width of 40 is no limit.
        AddButton("AsWideAsWords", 40, grows: true);
        Assert.Empty(new RoomCheck().Check(panel));
        var narrow = AddButton("Narrow", 0, grows: false);
        var words = narrow.GameObject.GetInChildren<Label>(true)!;
        var languages = Assets.Load<LocalizeDataBase>("GameLocalize")!.listlocalizeText.Single(row => row.KEY == "TEXT_GIVE_UP");
        var (english, longest) = (words.MeasureText(languages.EN).X, words.MeasureText(languages.VN).X);
        // The Vietnamese text has to be clearly longer, or a button cut to the English one would
        // have room for both and the next check would prove nothing.
        Assert.True(longest > english + 8);
        narrow.Width = english + 16;
        Assert.StartsWith($"Narrow/Text: '{languages.VN}'", Assert.Single(new RoomCheck().Check(panel)));
        narrow.Width = longest + 16;
        Assert.Empty(new RoomCheck().Check(panel));
        // Two that share a row: what the place holds is what counts, whatever their own width.
        var row = RectTransform.Make("Row", panel);
        ((RectTransform)row.Transform).Width = (longest + 16) * 2;
        // The row is just wide enough: two equal shares of longest + 16. Taking 8 away leaves each
        // button 4 short, so both are reported.
        row.Add<RowLayout>();
        foreach (var name in (string[])["One", "Other"])
        {
            var sharing = AddButton(name, 40, grows: false);
            sharing.SetParent(row.Transform, false);
            sharing.GameObject.Add<LayoutElement>().GrowWidth = 1;
        }
        Assert.Empty(new RoomCheck().Check(panel));
        ((RectTransform)row.Transform).Width -= 8;
        Assert.Equal(2, new RoomCheck().Check(panel).Count());

        RectTransform AddButton(string name, float width, bool grows)
        {
            var button = (RectTransform)Assets.Load<GameObject>("Widgets/Button")!.Copy(panel, active: true).Transform;
            (button.GameObject.Name, button.Anchor, button.Width) = (name, Anchor.BottomLeft, width);
            if (grows)
                button.GameObject.Add<RowLayout>();
            button.GameObject.GetInChildren<Label>(true)!.Add<LocalizedTextUI>().key = "TEXT_GIVE_UP";
            return button;
        }
    }
}
