/*
 * Reports two faults of layout among an asset's images: a direct child of a framed panel that
 * reaches into its border, and a mark that comes after a sibling with words. Check picks the case
 * by the sprite's address; LiesOnFrame measures, while FindCovered goes by order alone. An asset
 * that isn't a GameObject yields nothing.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Brevant;

/// <summary>Nothing that a panel holds lies on the oak around it, and no mark of what is chosen on the words that it stands for.</summary>
internal sealed class FrameCheck : IContentCheck
{
    private const float Wide = 5;

    private const string Mark = "Shapes/Chosen";

    // Of oak itself.
    private const string Plank = "Shapes/Plank";

    private static readonly string[] framed = ["Shapes/Panel", "Shapes/PlainPanel"];

    public IEnumerable<string> Check(EngineObject asset)
    {
        foreach (var image in (asset as GameObject)?.GetAllInChildren<Image>(true) ?? [])
        {
            var look = image.Sprite?.Address;
            if (framed.Contains(look))
            {
                foreach (var part in image.Transform.Children.OfType<RectTransform>().Where(LiesOnFrame))
                    yield return $"{image.Name}: {part.GameObject.Name} lies on the frame, which is {Wide} wide";
            }
            else if (look == Mark && FindCovered(image.Transform) is { } words)
                yield return $"{image.Transform.Parent?.GameObject.Name}: {image.Name} lies over {words.GameObject.Name}: put it before that";
        }
    }

    /// <summary>Not what stands beside the panel, or all around it as a mark.</summary>
    private static bool LiesOnFrame(RectTransform part)
    {
        var above = (RectTransform)part.Parent!;
        // Leaves out what shows no image, planks, and whatever a layout group places, unless the
        // group ignores it.
        if (part.GameObject.Get<Image>() is not { Colour.A: > 0 } image || image.Sprite?.Address == Plank || part.GameObject.Get<Selectable>() is { Colours.normal.A: 0 }
            || above.GameObject.Get<LayoutGroup>() is not null && part.GameObject.Get<LayoutElement>() is not { IsIgnored: true })
            return false;
        var (low, high) = (part.AnchoredPosition - part.Pivot * part.SizeDelta, part.AnchoredPosition + (Vector2.One - part.Pivot) * part.SizeDelta);
        var room = new Vector2(above.Width, above.Height);
        // Both below 0 means that the part overlaps the panel. In a room 200 wide, a part with
        // AnchorMin.X 1 and low.X 0 gives 0, so it stands beside it.
        if (Vector2.Max(low + part.AnchorMin * room - room, -high - part.AnchorMax * room) is not { X: < 0, Y: < 0 })
            return false;
        // The distance to each edge that the part is anchored to; any other side counts as clear,
        // with Wide.
        float[] sides =
        [
            part.AnchorMin.X == 0 ? low.X : Wide,
            part.AnchorMin.Y == 0 ? low.Y : Wide,
            part.AnchorMax.X == 1 ? -high.X : Wide,
            part.AnchorMax.Y == 1 ? -high.Y : Wide,
        ];
        // Distances of 2, 8, 8 and 8 are reported; 3 on all sides passes as a mark around the
        // panel, and so does a part with any side below 0.
        return sides.Min() is >= 0 and < Wide && sides.Max() != sides.Min();
    }

    /// <summary>
    /// No places are compared: the first label within any earlier sibling counts as covered.
    /// </summary>
    private static Label? FindCovered(Transform mark) =>
        mark.Parent?.Children.TakeWhile(part => part != mark).SelectMany(part => part.GameObject.GetAllInChildren<Label>(true)).FirstOrDefault();
}
