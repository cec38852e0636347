namespace Torvane;

/// <summary>A short list of the players who stand near.</summary>
public partial class PlayerNearbyActivator : Component
{
    private const int Most = 10;

    public GameObject? uiMemberPrefab;
    public Transform? uiMemberContainer;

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
        for (var i = 0; i < uiMemberContainer.ChildCount; i++)
        {
            var row = uiMemberContainer.Children[i].GameObject;
            if (i < players.Count)
                Show(row, players[i]);
            row.SetActive(i < players.Count);
        }
    }

    // Setting what is there already would draw it anew in every frame.
    private static void Show(GameObject row, BasePlayerCharacterEntity player)
    {
        if (row.Get<UINearbyPlayerMenu>() is { } menu && menu.Data != player)
            menu.Data = player;
        if (row.GetInChildren<UICharacter>(includeInactive: true) is not { } character || character.Data == player)
            return;
        character.ShowOther(player);
    }
}
