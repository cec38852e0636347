/*
 * Builds one page of the showroom in a single call to Show: a camera, a canvas called Screen and
 * one panel that carries everything else. Icons, line segments and the code are laid out by
 * arithmetic, and the last two widgets get their behaviour from the components added to them.
 * Nothing is kept or updated here afterwards, so the code holds the screen size read when the page
 * was built.
 */
using Engine.Devices;

namespace Showroom;

/// <summary>Icons with and without colour, lines between points, a code to scan, and how fast pictures are drawn.</summary>
internal static class Signs
{
    public static void Show()
    {
        Room.Open(new Vector3(0, 2, -8), Vector3.UnitY).Add<CameraSensor>();
        var screen = Canvas.Make("Screen");
        screen.Add<CanvasFixer>();
        var panel = Room.Widget("Panel", screen.GameObject, new Vector2(60, 60), new Vector2(720, 420));
        string[] icons = ["Antidote", "Berries", "Bread", "Chest", "Amber"];
        // Each name is used twice: i / 2 picks the name and column, i % 2 the row. For i = 5 that
        // is Bread at x 190, y -110, in the lower row, which is grey.
        for (var i = 0; i < icons.Length * 2; i++)
        {
            var icon = RectTransform.Make(icons[i / 2], panel).Add<Image>();
            icon.Rect.Anchor = Anchor.TopLeft;
            (icon.Rect.AnchoredPosition, icon.Rect.Size) = (new Vector2(30 + i / 2 * 80, -30 - i % 2 * 80), new Vector2(64, 64));
            icon.Sprite = Assets.Load<Sprite>($"Icons/{icons[i / 2]}");
            if (i % 2 == 1)
                icon.SetGrayscaleMaterial();
        }

        var before = new Vector2(30, 40);
        for (var i = 1; i <= 12; i++)
        {
            // Each segment starts where the last one ended, so the twelve form one wave. The first
            // ends at x 62, the last at x 414.
            var next = new Vector2(30 + i * 32, 90 + 50 * MathF.Sin(i * 0.9f));
            GlobalResources.GetLineRenderer2DPrefab()!.Copy(panel).Init(before, next, new Colour(0.5f, 0.8f, 1), 4);
            before = next;
        }

        var code = RectTransform.Make("Code", panel).Add<RawImage>();
        code.Rect.Anchor = Anchor.TopRight;
        (code.Rect.AnchoredPosition, code.Rect.Size) = (new Vector2(-30, -30), new Vector2(200, 200));
        code.Texture = QRCodeHelper.GenerateQRTexture2D($"{Screen.Width} x {Screen.Height}");
        Room.Widget("Title", panel, new Vector2(490, 260), new Vector2(200, 40)).Add<DisplayFps>();
        Room.Widget("MainButton", panel, new Vector2(490, 330), null, "Bounces").Add<UIAnimate2>();
    }
}
