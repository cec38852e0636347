/*
 * Reports labels whose letters differ too little in lightness from what is drawn behind them.
 * TellFaint takes one picture of the screen and picks the small labels that can be seen;
 * FindLetters works out where their text lies and Measure compares the pixels there. The colour of
 * the label only tells whether the letters are the light or the dark side. A text is told once, as
 * faint remembers it across pages.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Screens;

// Whether words can be read over whatever lies behind them, as the picture shows it.
internal sealed partial class Album
{
    private const float LeastContrast = 4.5f;
    private const float Covered = 1.4f; // something else lies there
    private const float SeenAtAll = 0.3f;
    private const float Large = 22; // an outline is enough for them
    private const float Letters = 0.02f; // of the pixels, those that are least like the rest: thin letters have soft edges

    private readonly HashSet<string> faint = [];

    private void TellFaint(string page)
    {
        var picture = ScreenPicture.Take();
        foreach (var label in Scenes.FindAll<Label>().Where(label => label.Text.Length > 0 && label.ShownSize < Large && FindOpacity(label) > SeenAtAll && !IsCutOff(label)))
        {
            // Both bounds are strict. A ratio of 1.4 or less, also the 0 that Measure gives for a
            // place without pixels, counts as covered and is not told. Adding to faint comes last,
            // so only a text that fails is remembered.
            if (FindLetters(label) is { Width: > 4, Height: > 4 } place && Measure(picture, place, FindLight(label.FirstColour)) is > Covered and < LeastContrast and var contrast && faint.Add(label.Text))
                Console.WriteLine($"{page}: only {contrast:0.0} to 1 at '{label.Text}' ({label.GameObject.Name} in {label.Transform.Parent?.GameObject.Name}, {place.X:0} {picture.Height - place.Top:0})");
        }
    }

    private static float FindOpacity(Label label)
    {
        var opacity = label.Colour.A;
        // Opacities multiply on the way up: a label of 0.8 in a group of 0.5 is seen at 0.4, which
        // is still above SeenAtAll.
        for (var above = label.Transform; above is not null; above = above.Parent)
            opacity *= above.GameObject.Get<WidgetGroup>()?.Opacity ?? 1;
        return opacity;
    }

    // Like the older lines of the chat.
    private static bool IsCutOff(Label label) =>
        label.GetInParent<Mask>() is { } mask && ((RectTransform)mask.Transform).WorldRect.Meet(label.Rect.WorldRect) is var seen && seen.Height < label.Rect.WorldRect.Height * 0.9f;

    private static Rectangle FindLetters(Label label)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        label.Rect.GetCorners(corners);
        var (low, high) = (corners[0], corners[2]);
        // Corners of a canvas in the world are turned into places on the screen; a Z below zero
        // then lies behind the camera and gives an empty place.
        if (Canvas.Of(label.Transform) is { IsInWorld: true })
            (low, high) = (Camera.Main!.WorldToScreen(low), Camera.Main.WorldToScreen(high));
        // The box may be larger than its text. A text of 50 in a box of 200 takes a quarter of the
        // width, and the alignment decides where in the box that quarter lies.
        var width = (high.X - low.X) * Math.Min(1, label.ShownWidth / Math.Max(1, label.Rect.Width));
        var height = (high.Y - low.Y) * Math.Min(1, label.PreferredHeight / Math.Max(1, label.Rect.Height));
        return low.Z < 0 ? default : new(low.X + (high.X - low.X - width) * label.Alignment.X, low.Y + (high.Y - low.Y - height) * label.Alignment.Y, width, height);
    }

    private static float Measure(Texture picture, Rectangle place, float letters)
    {
        var (left, right) = (Math.Max(0, (int)place.X), Math.Min(picture.Width, (int)place.Right));
        // Places count up from the foot of the screen, rows of the picture down from its top: at a
        // height of 1080 a Top of 200 is row 880.
        var (top, foot) = (Math.Max(0, (int)(picture.Height - place.Top)), Math.Min(picture.Height, (int)(picture.Height - place.Y)));
        var found = new List<float>();
        for (var y = top; y < foot; y++)
        {
            for (var x = left; x < right; x++)
                found.Add(FindLight(picture.Pixels.AsSpan((y * picture.Width + x) * 4, 3)));
        }
        if (found.Count == 0)
            return 0;
        found.Sort();
        // The median stands for the ground, as thin letters fill less than half of the place. With
        // 1000 pixels few is 20, so the 21st from the light or the dark end stands for the
        // letters.
        var (ground, few) = (found[found.Count / 2], (int)(found.Count * Letters));
        // Not their shadow.
        return letters > ground ? Compare(found[^(few + 1)], ground) : Compare(ground, found[few]);

        static float Compare(float light, float dark) => (light + 0.05f) / (dark + 0.05f);
    }

    private static float FindLight(ReadOnlySpan<byte> pixel) => FindLight(Colour.FromBytes(pixel[0], pixel[1], pixel[2]));

    private static float FindLight(Colour colour)
    {
        // White gives 1 and black 0, so Compare yields 1.05 / 0.05 = 21 at most.
        return 0.2126f * Linear(colour.R) + 0.7152f * Linear(colour.G) + 0.0722f * Linear(colour.B);

        static float Linear(float value) => MathF.Pow(value, 2.2f);
    }
}
