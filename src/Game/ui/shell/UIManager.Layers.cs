/*
 * Builds the canvas that the rest of UIManager puts its dialogs on. Init has to run before panels,
 * popups or fades are asked for, since it sets the layers, the foreground image and isBlack. The
 * image and the bars begin in opaque black, and the list of bars is what SetBlack later fades
 * along with the image.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Brevant;

public partial class UIManager
{
    private const int ForegroundOrder = 100;

    private readonly List<Image> bars = [];

    /// <summary>The screen begins black.</summary>
    public void Init(Sprite? borderH, Sprite? borderV)
    {
        var made = Assets.Load<GameObject>(mainCanvasPath)!.Copy();
        canvas = (RectTransform)made.Transform;
        made.KeepAcrossScenes();
        backgroundTransform = Layer("Panel.Container", fills: false);
        dialogTransform = Layer("Popup.Container", fills: true);
        foregroundTransform = Layer("Foreground", fills: false);
        // A canvas of its own gives this layer its own order, apart from the panels and popups.
        foregroundTransform.GameObject.Add<Canvas>().Order = ForegroundOrder;
        foregroundImage = MakeImage("ForegroundImage", new(6400, 3600));
        MakeBars(borderH, borderV);
        isBlack = true;
    }

    public bool IsPointerOverUIObject() => Pointers.IsOverWidget;

    /// <summary>
    /// The shift binds before the &amp;: layer 5 gives 32, which is in a mask of 33 but not of 31.
    /// </summary>
    public bool IsInLayerMask(GameObject obj, int mask) => (mask & 1 << obj.Layer) != 0;

    private RectTransform Layer(string name, bool fills)
    {
        var rect = (RectTransform)RectTransform.Make(name, canvas.GameObject).Transform;
        rect.Anchor = fills ? Anchor.Fill : Anchor.Centre;
        if (!fills)
            rect.Size = Canvas.Reference;
        return rect;
    }

    private Image MakeImage(string name, Vector2 size)
    {
        var image = RectTransform.Make(name, foregroundTransform.GameObject).Add<Image>();
        image.Rect.Size = size;
        image.Colour = Colour.Black;
        return image;
    }

    // They frame the loading screen in a window of another shape. The world is seen to the window's edge.
    private void MakeBars(Sprite? borderH, Sprite? borderV)
    {
        // The bars lie outside a field of 1280 by 720 round the centre. Top hangs from y = 360,
        // and its scale of -1 turns it upwards, so it covers 360 to 2520.
        const float Far = 2160;
        foreach (var (name, size, pivot, at, scale) in ((string, Vector2, Vector2, Vector2, Vector3)[])
        [
            ("Top", new(3840, Far), new(0.5f, 1), new(0, 360), new(1, -1, 1)),
            ("Bottom", new(3840, Far), new(0.5f, 1), new(0, -360), Vector3.One),
            ("Left", new(Far, 2160), new(0, 0.5f), new(-640, 0), new(-1, 1, 1)),
            ("Right", new(Far, 2160), new(0, 0.5f), new(640, 0), Vector3.One),
        ])
        {
            var bar = MakeImage($"Border{name}", size);
            (bar.Rect.Pivot, bar.Rect.AnchoredPosition, bar.Transform.LocalScale) = (pivot, at, scale);
            if (borderH is not null)
                bar.Sprite = name is "Top" or "Bottom" ? borderV : borderH;
            bars.Add(bar);
        }
    }
}
