/*
 * Checks PanelCheck on a real panel: it has to be silent while the buttons agree, and then to name
 * each deviation in one line.
 */
using Brevant;
using Engine.Widgets;

namespace Core;

public class PanelCheckTests : GameTest
{
    [Fact]
    public void PanelsEndAtOneLineWithButtonsOfOneKindAboveTheFrame()
    {
        var panel = Assets.Load<GameObject>("Play/OwnPanel")!.Copy(active: false);
        AddButton("Take", 36, 20);
        AddButton("Sort", 36, 20);
        Assert.Empty(new PanelCheck().Check(panel));
        // From here on the panel breaks three rules: where it ends, how far a button stands above
        // the frame and how high a button is.
        panel.Get<HighAsContent>()!.MostHeight = 570;
        AddButton("Low", 36, 12);
        AddButton("Small", 28, 20);
        Assert.Equal(
            [
                "OwnPanel may end at 608, others end at 596",
                "OwnPanel: Low stands 12 above the frame, not 20",
                "OwnPanel: Small is 28 high with letters of 16, not 36 with 16",
            ],
            new PanelCheck().Check(panel));

        void AddButton(string name, float height, float above)
        {
            // The copy belongs to the panel, so the next Check finds it. With the anchor at the
            // bottom, above is the distance that the messages report.
            var button = (RectTransform)Assets.Load<GameObject>("Widgets/Button")!.Copy(panel, active: true).Transform;
            (button.GameObject.Name, button.Anchor, button.Height) = (name, Anchor.BottomLeft, height);
            button.AnchoredPosition = new Vector2(20, above);
        }
    }
}
