using Engine.Films;
using Engine.Widgets;

namespace Toolkit;

public partial class VideoManager
{
    /// <summary>The old picture fades out while the new one fades in.</summary>
    public IEnumerator<Wait> DistortProcess(RawImage present, RawImage next)
    {
        var alpha = 1f;
        do
        {
            alpha -= Time.Delta / SecondsToFade;
            present.Colour = present.Colour.WithAlpha(alpha);
            next.Colour = next.Colour.WithAlpha(1 - alpha);
            yield return Wait.Frame;
        }
        while (alpha > 0);
        present.Colour = Colour.Clear;
        next.Colour = Colour.White;
    }

    // Both play until the old one can't be seen any more.
    private void TakeOver(VideoPlayer player)
    {
        var before = playingPlayer!;
        playingPlayer = player;
        if (presentImage.Exists() && nextImage.Exists())
            StartRoutine(Fade(before, presentImage, nextImage));
        else
            Retire(before);
    }

    private IEnumerator<Wait> Fade(VideoPlayer before, RawImage present, RawImage next)
    {
        (presentImage, nextImage) = (next, present);
        var steps = DistortProcess(present, next);
        while (steps.MoveNext())
            yield return steps.Current;
        Retire(before);
    }
}
