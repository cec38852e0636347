namespace Torvane;

/// <summary>Where players may fight each other, for whoever has come far enough and isn't alone. Who already does can stop anywhere.</summary>
public partial class PkActivator : ControlActivator
{
    protected override bool? IsPossible() => Player is { } player
        ? player.IsPkOn || !LanRpgNetworkManager.IsForOne && BaseGameNetworkManager.CurrentMapInfo is { EnablePkRules: true } && GameInstance.Singleton.GameplayRule.CanTurnPkOn(player)
        : null;
}
