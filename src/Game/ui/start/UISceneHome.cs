/*
 * Turns the choice on the home screen into a start type and, for a client, an address on the
 * network manager, then opens the character list. Every way of playing ends in ChooseCharacter;
 * OnClickMultiplayer only leads to the list of games first.
 */
namespace Torvane;

/// <summary>Alone, as a host, or with others: the way on leads to the characters.</summary>
public partial class UISceneHome : UIHistory
{
    public UILanConnection? uiLanConnection;
    public UICharacterList? uiCharacterList;

    protected static LanRpgNetworkManager? Manager => BaseGameNetworkManager.Singleton as LanRpgNetworkManager;

    public void OnClickSinglePlayer() => ChooseCharacter(GameStartType.SinglePlayer);

    public void OnClickMultiplayer() => Next(uiLanConnection);

    public void OnClickHost() => ChooseCharacter(GameStartType.Host);

    public void OnClickJoin() => ChooseCharacter(GameStartType.Client, uiLanConnection?.NetworkAddress.Trim());

    public void OnClickJoinDiscovery()
    {
        // With no game selected the click does nothing.
        if (uiLanConnection?.GetSelectedRemoteEndPoint() is { } host)
            ChooseCharacter(GameStartType.Client, host.Address.ToString());
    }

    public void OnClickExit() => MainLoop.Quit();

    private void ChooseCharacter(GameStartType startType, string? address = null)
    {
        if (Manager is not { } manager)
            return;
        manager.startType = startType;
        // Single player and host pass no address, so the manager keeps the one it had.
        if (address is not null)
            manager.networkAddress = address;
        Next(uiCharacterList);
    }
}
