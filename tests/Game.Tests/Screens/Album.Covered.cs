/*
 * Reports labels and buttons that reach into a button of the same panel. TellCovered gathers the
 * parts that IsSeen lets through, takes their places from FindPlace and prints each overlap wider
 * than 1 and higher than 3. The letters of a label count, not its whole box.
 */
using Brevant;
using Engine.Widgets;

namespace Screens;

// What stands in a panel keeps off the buttons beside it.
internal sealed partial class Album
{
    private const float BesideButton = 3;
    private const int ShortSign = 2; // like the number on a slot

    private static void TellCovered(string page)
    {
        foreach (var panel in Scenes.FindAll<PanelAccess>())
        {
            var parts = panel.GameObject.GetAllInChildren<Component>().Where(part => part is Label { Text.Length: > ShortSign } or Button).Where(IsSeen).ToArray();
            foreach (var button in parts.OfType<Button>())
            {
                var place = FindPlace(button);
                foreach (var part in parts)
                {
                    var shared = place.Meet(FindPlace(part));
                    // A button's own label lies within it by design, so two parts of which one
                    // holds the other are passed over.
                    if (shared is { Width: > 1, Height: > 3 } && !part.Transform.IsWithin(button.Transform) && !button.Transform.IsWithin(part.Transform))
                        Console.WriteLine($"{page}: {Name(part)} reaches {shared.Width:0} x {shared.Height:0} into {Name(button)}");
                }
            }
        }

        static string Name(Component part) => $"{part.GameObject.Name} '{(part as Label ?? part.GameObject.GetInChildren<Label>())?.Text}'";
    }

    private static bool IsSeen(Component part)
    {
        for (var above = part.Transform; above is not null; above = above.Parent)
        {
            // One hidden or nearly clear ancestor hides the part, so the walk goes up to the root.
            if (!above.GameObject.ActiveSelf || above.GameObject.Get<WidgetGroup>() is { Opacity: < SeenAtAll })
                return false;
        }
        return part.IsEnabled;
    }

    private static Rectangle FindPlace(Component part)
    {
        var place = part is Label label ? FindLetters(label) : ((RectTransform)part.Transform).WorldRect;
        // Words that stand too close count as well: an X of 100 and a width of 50 become 97 and
        // 56.
        if (part is Label)
            place = place with { X = place.X - BesideButton, Width = place.Width + BesideButton * 2 };
        // What a mask cuts away cannot cover anything. The search begins at the parent, so a mask
        // on the part itself does not count.
        return part.Transform.Parent?.GameObject.GetInParent<Mask>() is { } window ? place.Meet(((RectTransform)window.Transform).WorldRect) : place;
    }
}
