using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>On the button that leads somewhere: whoever was stopped before a foe goes on past him with it. Nothing calls him there.</summary>
public sealed class SetOutWords : Component
{
    private LocalizedTextUI words = null!;
    private Button? button;

    protected override void OnCreated() => (words, button) = (Get<LocalizedTextUI>()!, GetInParent<Button>());

    protected override void OnFrame()
    {
        var isWarned = BasePlayerCharacterController.Singleton is BrevantCharacterController { GoesOnAnyway: true };
        button?.IsPlain = isWarned;
        var key = isWarned ? "TEXT_GO_ON_ANYWAY" : "TEXT_SET_OUT";
        if (words.key == key)
            return;
        words.key = key;
        words.SetLocalizedText();
    }
}
