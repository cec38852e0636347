using System.Numerics;
using Engine.Pictures;

namespace Engine.Widgets;

/// <summary>A sprite, or plain colour without one.</summary>
public class Image : Graphic
{
    [Authored] private Sprite? sprite;
    [Authored] private bool needsSprite; // without one nothing is drawn: for icons that may be missing
    [Authored] private bool keepsAspect;
    [Authored] private float fill = 1;
    [Authored] private FillFrom fillFrom;
    [Authored] private bool isGrey;
    [Authored] private bool isRound; // with a disc as its ground

    public Sprite? Sprite { get => sprite; set => Redraw(ref sprite, value); }

    /// <summary>The sprite is drawn as large as fits without distortion.</summary>
    public bool KeepsAspect { get => keepsAspect; set => Redraw(ref keepsAspect, value); }

    /// <summary>How much of it is shown, 0 to 1.</summary>
    public float Fill { get => fill; set => Redraw(ref fill, value > 0 ? Math.Min(value, 1) : 0); }

    public FillFrom FillFrom { get => fillFrom; set => Redraw(ref fillFrom, value); }

    /// <summary>Drawn without its colours.</summary>
    public bool IsGrey { get => isGrey; set => Redraw(ref isGrey, value); }

    /// <summary>As its ground it has a disc.</summary>
    public bool IsRound { get => isRound; set => Redraw(ref isRound, value); }

    /// <summary>Takes the size that the sprite is drawn for.</summary>
    public void SetOwnSize()
    {
        if (sprite is not null)
            Rect.Size = sprite.size;
    }

    protected override void Draw(Painter painter)
    {
        if (fill <= 0 || needsSprite && sprite is null)
            return;
        var first = painter.List.Vertices.Length;
        DrawSprite(painter);
        if (isGrey)
            painter.MakeGrey(first);
    }

    private void DrawSprite(Painter painter)
    {
        var area = Rect.Rect;
        if (keepsAspect && sprite is { size: { X: > 0, Y: > 0 } size })
        {
            var fitting = size * Math.Min(area.Width / size.X, area.Height / size.Y);
            var corner = area.Centre - fitting / 2;
            area = new Rectangle(corner.X, corner.Y, fitting.X, fitting.Y);
        }
        if (fill < 1 && fillFrom == FillFrom.Round)
        {
            DrawRound(painter, area);
            return;
        }
        if (fill < 1)
            painter.Narrow(Filled(area));
        if (sprite is null)
            painter.Fill(area, Shown);
        else
            SpritePainter.Draw(painter, area, sprite, Shown, isRound);
    }

    private Rectangle Filled(Rectangle area) => fillFrom switch
    {
        FillFrom.Left => area with { Width = area.Width * fill },
        FillFrom.Right => area with { X = area.Right - area.Width * fill, Width = area.Width * fill },
        FillFrom.Bottom => area with { Height = area.Height * fill },
        _ => area with { Y = area.Top - area.Height * fill, Height = area.Height * fill },
    };

    // A quarter at a time, because only shapes without dents can be drawn.
    private void DrawRound(Painter painter, Rectangle area)
    {
        var half = area.Size / 2;
        Span<Vector2> shape = stackalloc Vector2[4];
        Span<Vector2> spots = stackalloc Vector2[4];
        for (var quarter = 0; quarter < 4 && fill * 4 > quarter; quarter++)
        {
            var turned = Math.Min(1, fill * 4 - quarter);
            shape[0] = Vector2.Zero;
            shape[1] = Edge(quarter);
            var count = 2;
            if (turned > 0.5f)
                shape[count++] = Edge(quarter + 0.5f);
            shape[count++] = Edge(quarter + turned);
            for (var i = 0; i < count; i++)
            {
                spots[i] = new Vector2(0.5f + shape[i].X / 2, 0.5f - shape[i].Y / 2);
                shape[i] = area.Centre + shape[i] * half;
            }
            SpritePainter.DrawPiece(painter, area, shape[..count], spots[..count], sprite, Shown);
        }
    }

    /// <summary>Where the hand of a clock meets a square around it; 4 is once round.</summary>
    private static Vector2 Edge(float quarters)
    {
        var (y, x) = MathF.SinCos(MathF.PI / 2 * (1 - quarters));
        return new Vector2(x, y) / Math.Max(Math.Abs(x), Math.Abs(y));
    }
}
