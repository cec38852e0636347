using Brevant;
using Engine.Widgets;

namespace Screens;

// What lacks only a few pixels looks cut off, and its bar moves nothing.
internal sealed partial class Album
{
    private const float HalfRow = 24;

    private static void TellScrolls(string page)
    {
        foreach (var view in Scenes.FindAll<ScrollView>())
        {
            var hidden = view.Content.Height - ((RectTransform)view.Transform).Height;
            if (hidden is > 0.5f and < HalfRow)
                Console.WriteLine($"{page}: {view.GameObject.Name} of {view.GameObject.GetInParent<PanelAccess>()?.GameObject.Name} scrolls for {hidden:0.#} only");
        }
    }
}
