/*
 * Writes the sockets of an item as text and keeps them as a list of items. UpdateData walks the
 * sockets once and fills both together, with FindEnhancer telling what sits in each. The finished
 * LoadedList then goes to uiAppliedSocketEnhancerItems and, for an enhancer, to GenerateList.
 */
using System.Text;
using Engine.Widgets;

namespace Torvane;

public struct UIEquipmentSocketsData(IList<int> sockets, int maxSocket)
{
    public IList<int> sockets = sockets;
    public int maxSocket = maxSocket;
}

/// <summary>What is in the sockets, and what it gives.</summary>
public partial class UIEquipmentSockets : UIBaseEquipmentBonus<UIEquipmentSocketsData>
{
    public UILocaleKeySetting formatKeySocketFilled = new(UIFormatKeys.UI_FORMAT_EQUIPMENT_SOCKET_FILLED);
    public UILocaleKeySetting formatKeySocketEmpty = new(UIFormatKeys.UI_FORMAT_EQUIPMENT_SOCKET_EMPTY);

    /// <summary>Several empty ones in one line; without it each has its own.</summary>
    public string severalEmpty = "";

    public UICharacterItems? uiAppliedSocketEnhancerItems;

    /// <summary>
    /// Holds one item per socket, with empty slots for the empty ones, so that an index here is the
    /// number of the socket.
    /// </summary>
    public List<CharacterItem> LoadedList { get; } = [];

    protected override void UpdateData()
    {
        LoadedList.Clear();
        var lines = new StringBuilder();
        var empty = 0;
        for (var i = 0; i < Data.maxSocket; i++)
        {
            var enhancer = FindEnhancer(i);
            LoadedList.Add(enhancer is null ? CharacterItem.CreateEmptySlot() : CharacterItem.Create((BaseItem)enhancer, 1, 1));
            // Comes after the list has been filled, so only the line is left out and not the
            // place.
            if (enhancer is null && severalEmpty.Length > 0)
            {
                empty++;
                continue;
            }
            if (lines.Length > 0)
                lines.Append('\n');
            lines.Append(enhancer is null
                ? TextFormat.Format(formatKeySocketEmpty.ToFormat(), i + 1)
                : TextFormat.Format(formatKeySocketFilled.ToFormat(), i + 1, ((BaseItem)enhancer).Title, GetEquipmentBonusText(enhancer.SocketEnhanceEffect), TextSign.Spell(((BaseItem)enhancer).Icon)));
        }
        // With the first of three sockets filled and severalEmpty set, there is one line for the
        // first and one that says 2.
        if (empty > 0)
            lines.Append(lines.Length > 0 ? "\n" : "").Append(TextFormat.Format(empty > 1 ? LanguageManager.GetText(severalEmpty) : formatKeySocketEmpty.ToFormat(), empty));
        uiTextAllBonus?.SetGameObjectActive(lines.Length > 0);
        uiTextAllBonus?.text = lines.ToString();
        uiAppliedSocketEnhancerItems?.inventoryType = InventoryType.Unknow;
        uiAppliedSocketEnhancerItems?.UpdateData(GameInstance.PlayingCharacter, LoadedList);
        if (isEnhancer)
            GenerateList();
    }

    /// <summary>
    /// A socket past the end of the list, an unknown id and an item that is no enhancer all count
    /// as empty. Default data has no list, but also no sockets to ask for.
    /// </summary>
    private ISocketEnhancerItem? FindEnhancer(int socket) =>
        socket < Data.sockets.Count && GameInstance.Items.TryGetValue(Data.sockets[socket], out var item) ? item as ISocketEnhancerItem : null;
}
