/*
 * Lets the loading of a map's inhabitants fail in a manager of its own and checks that the player
 * gets back to the start menu with the reason in the dialog.
 */
using Brevant;

namespace Screens;

/// <summary>A map whose people and beasts can't be read.</summary>
public sealed class ClosedMapTests : ScreenTest
{
    protected override LanRpgNetworkManager MakeManager(GameObject network) => network.Add<Host>();

    [Fact]
    public void WhoeverCannotComeInIsToldAndBackAtTheStartMenu()
    {
        Manager.selectedCharacter = NewCharacter("Guardian", "Ada");
        Manager.startType = GameStartType.SinglePlayer;
        Assert.True(Manager.StartGame());
        StepUntil(() => UISceneGlobal.Singleton!.IsAsking, "nobody tells him");
        ReachStart();
        Assert.Equal(LocalizeManager.Instance.GetText("TEXT_MAP_CLOSED"), UISceneGlobal.Singleton!.uiMessageDialog.Title);
    }

    private sealed class Host : LanRpgNetworkManager
    {
        /// <summary>
        /// It throws at the call itself, before there is a Task to await.
        /// </summary>
        protected override Task PreSpawnEntities() => throw new InvalidDataException("a file of the map is damaged");
    }
}
