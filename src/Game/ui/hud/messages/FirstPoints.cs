using Torvane;

namespace Brevant;

/// <summary>Says what points are good for when a character earns the first of their kind. Later one only counts them.</summary>
public sealed class FirstPoints : Component
{
    private const int AfterGains = 500;

    [Authored] private UIGameMessageHandler messages = null!;
    [Authored] private TextWrapper template = null!;

    protected override void OnEnabled() => ClientGenericActions.onNotifyRewardCurrency += Tell;

    protected override void OnDisabled() => ClientGenericActions.onNotifyRewardCurrency -= Tell;

    private void Tell(RewardGivenType type, int dataId, int amount)
    {
        if (!GameInstance.Currencies.TryGetValue(dataId, out var points) || points.Description.Length == 0 || FoundOut.Knows(points.Id))
            return;
        FoundOut.Note(points.Id);
        Explain(points).Forget();
    }

    // One reads first what has been earned.
    private async Task Explain(Currency points)
    {
        await Wait.Milliseconds(AfterGains);
        await Wait.Until(() => !this.Exists() || !Sentence.IsAnyRead);
        if (this.Exists())
            messages.AddMessage(template).text = $"<color=#f2b552>{points.Title}</color>\n{points.Description}";
    }
}
