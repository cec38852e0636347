/*
 * Reports panels whose tops or feet miss a common line by a little. TellSlips takes the first
 * visible ground image of each panel and hands the differences of each pair to Tell.
 */
using Brevant;
using Engine.Pictures;
using Engine.Widgets;

namespace Screens;

// What stands side by side begins and ends at one line.
internal sealed partial class Album
{
    private const float Slip = 12; // more is meant

    private static void TellSlips(string page)
    {
        Sprite?[] grounds = [Assets.Load<Sprite>("Shapes/Panel"), Assets.Load<Sprite>("Shapes/PlainPanel")];
        var panels = Scenes.FindAll<PanelAccess>().SelectMany(panel => panel.GameObject.GetAllInChildren<Image>().Where(image => grounds.Contains(image.Sprite) && IsSeen(image)).Take(1))
            .Select(ground => (ground.GameObject.Name, Place: ground.Rect.WorldRect)).ToArray();
        for (var i = 0; i < panels.Length; i++)
        {
            // Only the panels before this one, so that a pair is told once.
            foreach (var (name, place) in panels[..i])
            {
                Tell(name, panels[i].Name, "begins", place.Top - panels[i].Place.Top);
                Tell(name, panels[i].Name, "ends", place.Y - panels[i].Place.Y);
            }
        }

        void Tell(string one, string other, string what, float apart)
        {
            // At a scale of 2, 10 pixels are 5 units and are told; 30 are 15 and count as meant.
            apart /= Canvas.ScreenScale;
            if (MathF.Abs(apart) is > 0.5f and < Slip)
                Console.WriteLine($"{page}: {one} {what} {apart:0} above {other}");
        }
    }
}
