/*
 * Keeps a storage's lit state and burning time in two synced fields and raises authored events
 * when the lit state changes. TurnOn and TurnOff set both fields together, and ExtraData writes
 * them as text and reads them back. On the server EntityUpdate hands the frame's time to Burn.
 */
using System.Globalization;
using Engine.Net;

namespace Torvane;

/// <summary>A storage that can be lit. While it burns, what lies in it is roasted, melted or burnt to ash.</summary>
public partial class CampFireEntity : StorageEntity
{
    public ConvertItem[] convertItems = [];
    public AuthoredEvent onInitialTurnOn = new();
    public AuthoredEvent onInitialTurnOff = new();
    public AuthoredEvent onTurnOn = new();
    public AuthoredEvent onTurnOff = new();
    protected readonly SyncField<bool> isTurnOn = new() { Delivery = Delivery.ReliableOrdered };
    protected readonly SyncField<float> turnOnElapsed = new();

    public bool IsTurnOn => isTurnOn.Value;

    /// <summary>Seconds.</summary>
    public float TurnOnElapsed => turnOnElapsed.Value;

    public ConvertItem[] ConvertItems => convertItems;

    /// <summary>Whether it burns, and for how long it has: "255:12.5".</summary>
    public override string ExtraData
    {
        get => string.Create(CultureInfo.InvariantCulture, $"{(IsTurnOn ? byte.MaxValue : 0)}:{TurnOnElapsed}");
        set
        {
            // A null or a text without exactly one colon leaves both fields as they were. The
            // halves are read independently: "300:4" doesn't fit a byte, so the lit state stays,
            // yet the elapsed time becomes 4. Without the swap of the comma, "12,5" would be read
            // as 125.
            var parts = (value ?? "").Split(':');
            if (parts.Length != 2)
                return;
            if (byte.TryParse(parts[0], CultureInfo.InvariantCulture, out var isOn))
                isTurnOn.Value = isOn != 0;
            // Some machines write a comma.
            if (float.TryParse(parts[1].Replace(',', '.'), CultureInfo.InvariantCulture, out var elapsed))
                turnOnElapsed.Value = elapsed;
        }
    }

    /// <summary>On the server. Without fuel it stays out.</summary>
    public void TurnOn()
    {
        if (!CanTurnOn())
            return;
        isTurnOn.Value = true;
        turnOnElapsed.Value = 0;
    }

    public void TurnOff()
    {
        isTurnOn.Value = false;
        turnOnElapsed.Value = 0;
    }

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddItems(convertItems.Select(entry => entry.item.item));
        GameInstance.AddItems(convertItems.Select(entry => entry.convertedItem.item));
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        // Removing the handler first keeps it hooked up once, even if setup runs again.
        isTurnOn.Changed -= OnIsTurnOnChange;
        isTurnOn.Changed += OnIsTurnOnChange;
    }

    protected override void EntityOnDestroy()
    {
        base.EntityOnDestroy();
        isTurnOn.Changed -= OnIsTurnOnChange;
    }

    protected override void EntityUpdate()
    {
        base.EntityUpdate();
        if (IsServer && !IsBuildMode)
            Burn(Time.UnscaledDelta);
    }

    /// <summary>
    /// The first value picks from the initial pair, a later one from the other: (true, true)
    /// invokes onInitialTurnOn, (false, false) onTurnOff.
    /// </summary>
    private void OnIsTurnOnChange(bool isInitial, bool value) =>
        (isInitial ? value ? onInitialTurnOn : onInitialTurnOff : value ? onTurnOn : onTurnOff).Invoke();
}
