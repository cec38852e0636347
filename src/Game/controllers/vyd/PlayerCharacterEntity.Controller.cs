namespace Torvane;

public partial class PlayerCharacterEntity
{
    /// <summary>What steers the players of such a game.</summary>
    [RunTime]
    public VYDCharacterController? controller;

    private void ChooseController() => controller ??= CurrentGameInstance.defaultControllerPrefab as VYDCharacterController;
}
