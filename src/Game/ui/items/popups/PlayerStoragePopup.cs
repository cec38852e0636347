using Engine.Net;
using Engine.Storage;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The storage that goes with the player's character.</summary>
public partial class PlayerStoragePopup : BaseDialog
{
    public const string IgnoreMoveUsableItemKey = "PlayerIgnoreMoveUsableItem";

    public Button moveAllItemToStorageButton = null!;
    public Toggle ignoreMoveUsableItemToggle = null!;
    public UIStorageItems? ui;

    private BasePlayerCharacterEntity? player;
    private bool wasInSafeArea;

    public static PlayerStoragePopup? Instance { get => field.Exists() ? field : null; private set; }

    public override void OnAwake()
    {
        Instance = this;
        base.OnAwake();
        FoundOut.Note(FoundOut.Storing);
        ignoreMoveUsableItemToggle.SetSilently(Preferences.GetInt(IgnoreMoveUsableItemKey) == 1);
        ignoreMoveUsableItemToggle.onValueChanged.Add(OnIgnoreMoveUsableItemChanged);
        moveAllItemToStorageButton.onClick.Add(OnMoveAllItemToStorage);
        player = GameInstance.PlayingCharacterEntity;
        if (player is null)
            return;
        player.onStorageItemsOperation += OnStorageChange;
        var storage = GameInstance.Singleton.playerStorage;
        FindList()?.Show(StorageType.Player, player.Id, null, storage.weightLimit, storage.slotLimit);
    }

    /// <summary>Whoever walks out of the safe area leaves his storage behind.</summary>
    public override void IdleProcess()
    {
        var isInSafeArea = player is { IsInSafeArea: true };
        if (wasInSafeArea && !isInSafeArea)
            Close();
        wasInSafeArea = isInSafeArea;
    }

    public void OnStorageChange(SyncListOperation operation, int index)
    {
        if (GameInstance.PlayingCharacter is not { } character)
            return;
        if (!this.Exists())
            Log.Error("OnStorageChange failed: object contain player storage popup is null!");
        else if (FindList() is { } list)
            list.UpdateData(character.StorageItems);
        else
            Log.Error($"OnStorageChange failed: {GameObject.Name} not contain component UIStorageItems.");
    }

    public void OnMoveAllItemToStorage() => GameInstance.PlayingCharacterEntity?.CallServerMoveAllItemToStorage(ignoreMoveUsableItemToggle.IsOn);

    public void OnIgnoreMoveUsableItemChanged(bool isOn) => Preferences.SetInt(IgnoreMoveUsableItemKey, isOn ? 1 : 0);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        player?.onStorageItemsOperation -= OnStorageChange;
    }

    private UIStorageItems? FindList() => ui ??= GameObject.GetInChildren<UIStorageItems>(includeInactive: true);
}
