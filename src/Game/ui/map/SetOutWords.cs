using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>On the button that leads somewhere: whoever was stopped before a foe goes on past him with it.</summary>
public sealed class SetOutWords : Component
{
    private LocalizedTextUI words = null!;

    protected override void OnCreated() => words = Get<LocalizedTextUI>()!;

    protected override void OnFrame()
    {
        var key = BasePlayerCharacterController.Singleton is BrevantCharacterController { GoesOnAnyway: true } ? "TEXT_GO_ON_ANYWAY" : "TEXT_SET_OUT";
        if (words.key == key)
            return;
        words.key = key;
        words.SetLocalizedText();
    }
}
