/*
 * Lists pairs of visible widgets whose world rectangles share more than one unit in both width and
 * height, where the first carries a message and the second is another message or has CoversNames.
 */
using Brevant;
using Engine.Widgets;

namespace Screens;

/// <summary>What is told over the world and lies over something else that is read or pressed there.</summary>
internal static class SpokenWords
{
    private const float SeenAtAll = 0.3f;

    public static IEnumerable<string> FindOverlaps()
    {
        GameObject[] told = [.. Of<Headline>(), .. Of<Tip>(), .. Of<Prompt>(), .. Of<QuestionLine>(), .. Scenes.FindAll<RefusalPlace>().SelectMany(place => place.Transform.Children.Select(line => line.GameObject)).Where(IsSeen)];
        // Messages are in both lists, so two that overlap are reported twice, once from each side;
        // Distinct drops an object that was found by several component types.
        GameObject[] around = [.. told.Concat(Of<CoversNames>()).Distinct()];
        return
            from one in told
            from other in around
            where one != other && !one.Transform.IsWithin(other.Transform) && !other.Transform.IsWithin(one.Transform)
            let shared = ((RectTransform)one.Transform).WorldRect.Meet(((RectTransform)other.Transform).WorldRect)
            where shared is { Width: > 1, Height: > 1 }
            select $"{one.Name} '{one.GetInChildren<Label>()?.Text}' lies {shared.Width:0} x {shared.Height:0} over {other.Name}";

        static IEnumerable<GameObject> Of<T>() where T : Component => Scenes.FindAll<T>().Select(part => part.GameObject).Where(IsSeen);
    }

    private static bool IsSeen(GameObject part)
    {
        for (var above = part.Transform; above is not null; above = above.Parent)
        {
            // Opacities are not multiplied up the parents: 0.5 within 0.5 passes, as does exactly
            // 0.3.
            if (!above.GameObject.ActiveSelf || above.GameObject.Get<WidgetGroup>() is { Opacity: < SeenAtAll })
                return false;
        }
        return ((RectTransform)part.Transform).WorldRect is { Width: > 1, Height: > 1 };
    }
}
