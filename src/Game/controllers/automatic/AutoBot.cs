/*
 * Leads a client from start to combat through a chain of callbacks, each of which sends the
 * request that the next one answers. Loaded game data opens the central connection, which leads to
 * login, character list, character selection and map connection. Once the playing character is
 * set, it waits for the controller's setup and switches on automatic combat. There is no timer and
 * no second attempt in the chain, so a step that gets no usable answer ends it.
 */
using Engine.Net;

namespace Torvane.MMO;

/// <summary>
/// Plays without a player: signs in with the name and password of the command line (-u and -p), takes the first character into its
/// map and lets it fight.
/// </summary>
public partial class AutoBot : Component
{
    protected override void OnEnabled()
    {
        // Both singletons have to exist by the time this component is enabled, since they are used
        // here without a check.
        GameInstance.Singleton.onGameDataLoaded += OnGameDataLoaded;
        MMOClientInstance.Singleton!.onCentralClientConnected += OnCentralServerConnected;
        MMOClientInstance.Singleton.onMapClientConnected += OnMapClientConnected;
        GameInstance.onSetPlayingCharacter += OnSetPlayingCharacter;
    }

    protected override void OnDisabled()
    {
        GameInstance.Singleton.onGameDataLoaded -= OnGameDataLoaded;
        // When the process shuts down the client may be gone before this component, hence the null
        // checks that OnEnabled does without.
        MMOClientInstance.Singleton?.onCentralClientConnected -= OnCentralServerConnected;
        MMOClientInstance.Singleton?.onMapClientConnected -= OnMapClientConnected;
        GameInstance.onSetPlayingCharacter -= OnSetPlayingCharacter;
    }

    public void OnGameDataLoaded()
    {
        // Only the first entry of the network settings is used. With an empty list no connection
        // is begun.
        if (MMOClientInstance.Singleton is { networkSettings: [var first, ..] } client)
            client.StartCentralClient(first.networkAddress, first.networkPort);
    }

    public void OnCentralServerConnected()
    {
        Log.Info("OnCentralServerConnected");
        var arguments = Environment.GetCommandLineArgs();
        ConfigReader.ReadArgs(arguments, "-u", out string? username, "");
        ConfigReader.ReadArgs(arguments, "-p", out string? password, "");
        MMOClientInstance.Singleton!.RequestUserLogin(username!, password!, OnLogin);
        // Sent in addition to the login, if an id and a token are already there. Its answer is
        // only logged; the chain goes on through OnLogin alone.
        if ((GameInstance.UserId, GameInstance.UserToken) is ({ Length: > 0 } userId, { Length: > 0 } token))
            MMOClientInstance.Singleton.RequestValidateAccessToken(userId, token, OnValidateAccessToken);
    }

    public void OnMapClientConnected() { }

    public void OnLogin(ResponseContext context, ResponseCode code, ResponseUserLoginMessage response)
    {
        Log.Info("OnLogin");
        if (!GameNetworkingReponseUtils.ShowUnhandledResponseMessageDialog(code, response.message))
            MMOClientInstance.Singleton!.RequestCharacters(OnRequestedCharacters);
    }

    public void OnValidateAccessToken(ResponseContext context, ResponseCode code, ResponseValidateAccessTokenMessage response) =>
        Log.Info("OnValidateAccessToken");

    public void OnRequestedCharacters(ResponseContext context, ResponseCode code, ResponseCharactersMessage response)
    {
        // The first character of the list is taken. An account without characters ends the chain
        // here.
        if (response.characters is [var first, ..])
            MMOClientInstance.Singleton!.RequestSelectCharacter(first.Id, OnRequestedSelectCharacter);
    }

    public void OnRequestedSelectCharacter(ResponseContext context, ResponseCode code, ResponseSelectCharacterMessage response)
    {
        if (!GameNetworkingReponseUtils.ShowUnhandledResponseMessageDialog(code, response.message))
            MMOClientInstance.Singleton!.StartMapClient(response.sceneName, response.networkAddress, response.networkPort);
    }

    public void OnSetPlayingCharacter(IPlayerCharacterData? characterData)
    {
        Log.Info("OnSetPlayingCharacter");
        // Data that isn't a character entity, or null, is passed over. Combat can't begin yet, so
        // the rest waits for the controller's onSetup.
        if (characterData is BasePlayerCharacterEntity && BasePlayerCharacterController.Singleton is { } controller)
            controller.onSetup += OnSetupController;
    }

    public void OnSetupController(BasePlayerCharacterController controller)
    {
        Log.Info("OnSetupController");
        // Other kinds of controllers have no automatic combat and are left as they are.
        if (controller is AutomaticCharacterController fighter)
            fighter.SetAutoCombat(true);
    }
}
