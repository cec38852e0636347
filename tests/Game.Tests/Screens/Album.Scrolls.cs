using Brevant;
using Engine.Widgets;

namespace Screens;

// What lacks only a few pixels looks cut off, and its bar moves nothing. Nor does a sliver of the next row tell anything.
internal sealed partial class Album
{
    private const float HalfRow = 24;
    private const float Sliver = 8;

    private static void TellScrolls(string page)
    {
        foreach (var view in Scenes.FindAll<ScrollView>())
        {
            var hidden = view.Content.Height - ((RectTransform)view.Transform).Height;
            if (hidden is > 0.5f and < HalfRow)
                Console.WriteLine($"{page}: {view.GameObject.Name} of {view.GameObject.GetInParent<PanelAccess>()?.GameObject.Name} scrolls for {hidden:0.#} only");
            var edge = ((RectTransform)view.Transform).WorldRect.Y;
            foreach (var row in view.Content.GameObject.GetAllInChildren<Button>().Select(row => ((RectTransform)row.Transform).WorldRect))
            {
                var seen = (row.Top - edge) / Canvas.ScreenScale;
                if (hidden > 0.5f && row.Y < edge && seen is > 0.5f and < Sliver)
                    Console.WriteLine($"{page}: of a row in {view.GameObject.Name} of {view.GameObject.GetInParent<PanelAccess>()?.GameObject.Name} only {seen:0.#} are seen");
            }
        }
    }
}
