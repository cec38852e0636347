/*
 * Shows an entity's title on a canvas and keeps it current. UpdateData binds a new entity: it
 * moves the title subscription from the one in _previousEntity to Data, then writes the title,
 * which OnSyncTitleChanged later repeats on each change. UpdateUI decides separately whether the
 * canvas is on, by ownership, distance or selection.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>
/// The name of something in the world, over its head or in a panel. It's switched on and off by its canvas, so that its
/// objects stay as they are.
/// </summary>
public abstract partial class UIBaseGameEntity<T> : UISelectionEntry<T?> where T : BaseGameEntity
{
    public UILocaleKeySetting formatKeyTitle = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public TextWrapper? uiTextTitle;
    public Event onSetEntity = new();
    public Visibility visibility;
    public float visibleDistance = 30;

    /// <summary>
    /// The entity whose events are hooked now. Data already holds the new one when UpdateData runs,
    /// so unhooking has to go through this field.
    /// </summary>
    protected T? _previousEntity;

    private Colour? _defaultTitleColor;

    public Canvas CacheCanvas => field ??= GetOrAdd<Canvas>();

    /// <summary>The player's own is always shown.</summary>
    public enum Visibility
    {
        VisibleWhenSelected = 0,
        VisibleWhenNearby = 1,
        AlwaysVisible = 2,
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CacheCanvas.IsEnabled = false;
    }

    protected override void OnDestroyed() => RemoveEvents(_previousEntity);

    protected virtual void AddEvents(T? entity)
    {
        if (entity is not null)
            entity.SyncTitle.Changed += OnSyncTitleChanged;
    }

    protected virtual void RemoveEvents(T? entity)
    {
        if (entity is not null)
            entity.SyncTitle.Changed -= OnSyncTitleChanged;
    }

    /// <summary>
    /// UpdateUI, IsNear and IsSelectedInWorld use Data and the player without further checks, so an
    /// override must still require both.
    /// </summary>
    protected virtual bool ValidateToUpdateUI() => Data.Exists() && GameInstance.PlayingCharacterEntity.Exists();

    protected override void UpdateData()
    {
        RemoveEvents(_previousEntity);
        _previousEntity = Data;
        onSetEntity.Invoke(Data);
        AddEvents(Data);
        UpdateTitle();
    }

    protected override void UpdateUI()
    {
        if (!ValidateToUpdateUI())
        {
            CacheCanvas.IsEnabled = false;
            return;
        }
        var player = GameInstance.PlayingCharacterEntity!;
        // The player's own entity skips the switch. For others at the default distance of 30, one
        // exactly 30 away still counts as near; an unlisted visibility leaves the canvas as it
        // was.
        CacheCanvas.IsEnabled = Data == player || visibility switch
        {
            Visibility.AlwaysVisible => true,
            Visibility.VisibleWhenNearby => IsNear(player),
            Visibility.VisibleWhenSelected => IsSelectedInWorld() && IsNear(player),
            _ => CacheCanvas.IsEnabled,
        };
    }

    protected virtual void UpdateTitle()
    {
        if (uiTextTitle is null)
            return;
        var title = Data.Exists() ? Data.Title : "";
        uiTextTitle.SetGameObjectActive(title.Length > 0);
        uiTextTitle.Write(formatKeyTitle, title);
        // Must come before the colour is set: only at the first call does the text surely still
        // have its own colour, which is put back whenever the rule gives none.
        _defaultTitleColor ??= uiTextTitle.color;
        uiTextTitle.color = Data.Exists() && GameInstance.Singleton.GameplayRule.GetEntityNameColor(Data, out var colour)
            ? colour
            : _defaultTitleColor.Value;
    }

    private void OnSyncTitleChanged(bool isInitial, string value) => UpdateTitle();

    private bool IsNear(BaseGameEntity player) =>
        Vector3.Distance(player.EntityTransform.Position, Data!.EntityTransform.Position) <= visibleDistance;

    private bool IsSelectedInWorld() =>
        BasePlayerCharacterController.Singleton is { } controller && controller.Exists()
        && controller.SelectedGameEntity is { } selected && selected.ObjectId == Data!.ObjectId;

    public class Event : AuthoredEvent<T?>;
}
