/*
 * Shows one found game as a row with the host's name and level, and lets a selection manager
 * choose among such rows. UpdateData writes both texts from Data and reads Address while doing so,
 * so Address has to be set before Data is.
 */
using System.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>A game that was found on the network.</summary>
public partial class UIDiscoveryEntry : UISelectionEntry<DiscoveryData>
{
    public UILocaleKeySetting formatKeyName = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyLevel = new(UIFormatKeys.UI_FORMAT_LEVEL);
    public TextWrapper? uiTextName;
    public TextWrapper? uiTextLevel;

    /// <summary>Tells it from another of the same name.</summary>
    public IPAddress? Address { get; set; }

    protected override void UpdateData()
    {
        // The name was sent by another machine, so any markup in it is neutralized before it is
        // shown.
        uiTextName?.Write(formatKeyName, Markup.Neutralize(Data.characterName));
        uiTextLevel?.Write(formatKeyLevel, TextFormat.Number(Data.level, "N0"));
        if (Address is not null)
            uiTextLevel?.text += $"   {Address}";
    }
}

public class DiscoveryDataEvent : AuthoredEvent<DiscoveryData>;

public class UIDiscoveryEntryEvent : AuthoredEvent<UIDiscoveryEntry>;

public partial class UIDiscoveryEntrySelectionManager :
    UISelectionManager<DiscoveryData, UIDiscoveryEntry, DiscoveryDataEvent, UIDiscoveryEntryEvent>;
