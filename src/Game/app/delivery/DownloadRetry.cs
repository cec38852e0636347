using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>What the game can't do without didn't come. The player says when to try again; without a screen it's tried by itself.</summary>
internal static class DownloadRetry
{
    private const string Place = "UI/DownloadRetryPopup";
    private const int After = 10_000;

    /// <summary>Does something until it succeeds, or nobody needs it any more.</summary>
    public static async Task Until(Func<Task> step, Func<bool>? isOver = null)
    {
        while (isOver?.Invoke() != true)
        {
            try
            {
                await step();
                return;
            }
            catch (Exception error)
            {
                Log.Error(error, "the start can't go on");
            }
            await Wait(isOver ?? (() => false));
        }
    }

    /// <summary>Returns when it's time, or nobody needs it any more.</summary>
    public static async Task Wait(Func<bool> isOver)
    {
        if (Scenes.FindFirst<Canvas>() is not { } canvas || Assets.Instantiate(Place, canvas.GameObject)?.Get<DownloadPathPopup>() is not { } popup)
        {
            await Engine.Wait.UnscaledMilliseconds(After);
            return;
        }
        popup.Initialized();
        popup.SetCallbackOnClickConfirm(popup.Close);
        await Engine.Wait.Until(() => !popup.Exists() || isOver());
        if (popup.Exists())
            popup.Close();
    }
}
