using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What its field is for, which says how much can be written there.</summary>
public sealed class Written : Component
{
    [Authored] private Writing kind;

    public bool IsAllowed => kind.Allows(Get<InputField>()!.Text);

    protected override void OnCreated() => Get<InputField>()!.CharacterLimit = kind.MostLetters();
}
