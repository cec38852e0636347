using Torvane;

namespace Brevant;

/// <summary>The model comes by the station's title. Its buttons show only to the player who stands there.</summary>
public abstract partial class CraftStationEntity
{
    public const string assetPathFormat = "CraftStation/{0}.prefab";

    private const float Arrival = 3;

    private CraftStationContainer _container;
    private bool _isPlayerHere;

    /// <summary>Opens the crafting screen. The buttons are out of the way while it is open.</summary>
    public virtual void OnOpenCraftPopup()
    {
        OnActiveContainer(false);
        ClientCraftingActions.OpenCraftStation(this, StationType, ShowButtons);
    }

    public void OnOpenRepairpopup()
    {
        OnActiveContainer(false);
        ClientCraftingActions.OpenRepairStation(this, ShowButtons);
    }

    protected virtual void OnActiveContainer(bool active) => _container.InteractableContainer?.SetActive(active);

    protected virtual async Task CreateModel()
    {
        if (await LoadModel<CraftStationCollector>() is not { } collector)
            return;
        _container = collector.GetContainer();
        _container.OpenCraftPopupButton?.SetCallback(OnOpenCraftPopup);
        _container.OpenRepairPopupButton?.SetCallback(OnOpenRepairpopup);
        ShowButtons();
    }

    /// <summary>By the title that isn't translated.</summary>
    protected async Task<T?> LoadModel<T>() where T : Component
    {
        var model = await ResourceController.InstantiateAddressables<T>(TextFormat.Format(assetPathFormat, entityTitle), GameObject, permanent: true);
        if (model is null)
            Log.Error($"Create{StationType} failed.");
        else if (!this.Exists())
            model.GameObject.Destroy();
        return this.Exists() ? model : null;
    }

    protected void ShowButtons() => OnActiveContainer(_isPlayerHere);

    protected override void EntityStart()
    {
        base.EntityStart();
        CreateModel().Forget();
    }

    protected override void EntityUpdate()
    {
        base.EntityUpdate();
        // Who only passes by isn't bothered with buttons; who is here may take a step back.
        var reach = _isPlayerHere ? Reach : Arrival;
        var isPlayerHere = GameInstance.PlayingCharacterEntity is { } player
            && player.Exists()
            && Vector3.DistanceSquared(player.EntityTransform.Position, EntityTransform.Position) <= reach * reach;
        if (isPlayerHere == _isPlayerHere)
            return;
        _isPlayerHere = isPlayerHere;
        if (!isPlayerHere)
            ClientCraftingActions.LeaveCraftStation(this);
        ShowButtons();
    }
}
