using Torvane;

namespace Brevant;

/// <summary>Says why the character does nothing by itself, as long as it does nothing.</summary>
public sealed class RestHint : Component
{
    // Between two fights there is often nothing for a moment. A safe area stays one.
    private const float Patience = 1.5f;

    /// <summary>One for each reason, in their order.</summary>
    [Authored] private GameObject[] hints = [];

    private RestReason reason;
    private float seconds;

    protected override void OnFrame()
    {
        var now = BasePlayerCharacterController.Singleton is BrevantCharacterController controller && controller.Exists()
            ? controller.RestReason
            : RestReason.None;
        seconds = now == reason ? seconds + Time.UnscaledDelta : 0;
        reason = now;
        for (var i = 0; i < hints.Length; i++)
            hints[i].SetActive(i == (int)reason - 1 && (seconds >= Patience || reason == RestReason.SafeArea));
    }
}
