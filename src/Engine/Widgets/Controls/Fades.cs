/*
 * Keeps the running tint changes in one list: Start adds one, and each call of Run moves them on
 * by the unscaled clock and drops those that are finished or whose graphic is gone.
 */
namespace Engine.Widgets;

/// <summary>Lets graphics change their tint over a moment, in unscaled time.</summary>
internal static class Fades
{
    private static readonly List<Fade> running = [];

    public static void Start(Graphic graphic, Colour to, float seconds)
    {
        // Goes first even if the tint is already right, or the old fade would pull it away again.
        running.RemoveAll(fade => fade.Graphic == graphic);
        if (graphic.Tint == to)
            return;
        if (seconds <= 0)
            graphic.Tint = to;
        else
            running.Add(new Fade(graphic, graphic.Tint, to, seconds, Time.UnscaledNow));
    }

    public static void Run()
    {
        // Backwards, as RemoveAt shifts what follows.
        for (var i = running.Count - 1; i >= 0; i--)
        {
            var fade = running[i];
            var share = (float)((Time.UnscaledNow - fade.Start) / fade.Seconds);
            if (fade.Graphic.Exists())
                fade.Graphic.Tint = Colour.Mix(fade.From, fade.To, share);
            if (share >= 1 || !fade.Graphic.Exists())
                running.RemoveAt(i);
        }
    }

    public static void Reset() => running.Clear();

    private readonly record struct Fade(Graphic Graphic, Colour From, Colour To, float Seconds, double Start);
}
