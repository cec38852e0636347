using Engine.Widgets;

namespace Brevant;

// To black and back. Time that stands still must not keep the screen black.
public partial class UIManager
{
    private const float OutSpeed = 2;
    private const float InSpeed = 1;

    public Image foregroundImage = null!;

    private bool isBlack;

    public bool IsFading { get; set; }

    public bool IsFadeIn => !isBlack;

    public bool IsFadeOut => isBlack;

    public virtual async Task FadeInAsync(CALLBACK? onCompleted = null)
    {
        if (IsFading)
            await Wait.Until(() => !IsFading);
        if (!isBlack)
        {
            onCompleted?.Invoke();
            return;
        }
        foregroundImage.Transform.SiblingIndex = int.MaxValue;
        await FadeInProcess(onCompleted);
    }

    public virtual async Task FadeOutAsync(CALLBACK? onCompleted = null)
    {
        if (IsFading)
            await Wait.Until(() => !IsFading);
        if (isBlack)
        {
            onCompleted?.Invoke();
            return;
        }
        foregroundImage.Transform.SiblingIndex = int.MaxValue;
        await FadeOutProcess(onCompleted);
    }

    public async Task FadeOutProcess(CALLBACK? onCompleted)
    {
        foregroundImage.TakesPointer = true;
        IsFading = true;
        for (var opacity = 0f; opacity < 1; opacity += Time.UnscaledDelta * OutSpeed)
        {
            SetBlack(opacity);
            await Wait.Frame;
        }
        SetBlack(1);
        isBlack = true;
        IsFading = false;
        onCompleted?.Invoke();
    }

    public async Task FadeInProcess(CALLBACK? onCompleted)
    {
        IsFading = true;
        for (var opacity = 1f; opacity > 0; opacity -= Time.UnscaledDelta * InSpeed)
        {
            SetBlack(opacity);
            await Wait.Frame;
        }
        SetBlack(0);
        IsFading = false;
        foregroundImage.TakesPointer = false;
        isBlack = false;
        onCompleted?.Invoke();
    }

    private void SetBlack(float opacity)
    {
        foregroundImage.Colour = foregroundImage.Colour.WithAlpha(opacity);
        foreach (var bar in bars)
            (bar.Opacity, bar.TakesPointer) = (opacity, opacity > 0);
    }
}
