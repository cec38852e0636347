namespace Brevant;

/// <summary>Only there while somebody plays: the start menu has the same panels.</summary>
public sealed class WhilePlaying : Component
{
    protected override void OnCreated() => GameObject.SetActive(GameplayScreen.Current is not null);
}
