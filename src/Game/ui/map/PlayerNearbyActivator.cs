namespace Torvane;

/// <summary>A short list of the players who stand near. Those of the party have a row of their own already, which a click leads on from.</summary>
public partial class PlayerNearbyActivator : Component
{
    private const int Most = 10;

    public GameObject? uiMemberPrefab;
    public Transform? uiMemberContainer;

    // Whoever is listed keeps his place: else his buttons would move while somebody wants to press them.
    private readonly List<BasePlayerCharacterEntity> listed = [];

    protected override void OnCreated()
    {
        for (var i = 0; i < Most && uiMemberPrefab is not null; i++)
            uiMemberPrefab.Copy(uiMemberContainer?.GameObject, active: false);
    }

    protected override void OnLateFrame()
    {
        if (uiMemberContainer is null || BasePlayerCharacterController.Singleton is not { } controller || !controller.Exists()
            || controller.PlayersNearby() is not { } players)
            return;
        for (var i = listed.Count - 1; i >= 0; i--)
        {
            if (!players.Contains(listed[i]) || IsOfParty(listed[i]))
                listed.RemoveAt(i);
        }
        foreach (var player in players)
        {
            if (listed.Count < uiMemberContainer.ChildCount && !listed.Contains(player) && !IsOfParty(player))
                listed.Add(player);
        }
        for (var i = 0; i < uiMemberContainer.ChildCount; i++)
        {
            var row = uiMemberContainer.Children[i].GameObject;
            if (i < listed.Count)
                Show(row, listed[i]);
            row.SetActive(i < listed.Count);
        }
    }

    private static bool IsOfParty(BasePlayerCharacterEntity player) => GameInstance.JoinedParty?.members.ContainsKey(player.Id) == true;

    // Setting what is there already would draw it anew in every frame.
    private static void Show(GameObject row, BasePlayerCharacterEntity player)
    {
        if (row.Get<UINearbyPlayerMenu>() is { } menu && menu.Data != player)
            (menu.Subject, menu.Data) = (player, player);
        if (row.GetInChildren<UICharacter>(includeInactive: true) is not { } character || character.Data == player)
            return;
        character.ShowOther(player);
    }
}
