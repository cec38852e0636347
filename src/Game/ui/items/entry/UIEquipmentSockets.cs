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
    public UICharacterItems? uiAppliedSocketEnhancerItems;

    public List<CharacterItem> LoadedList { get; } = [];

    protected override void UpdateData()
    {
        LoadedList.Clear();
        var lines = new StringBuilder();
        for (var i = 0; i < Data.maxSocket; i++)
        {
            var enhancer = i < Data.sockets.Count && GameInstance.Items.TryGetValue(Data.sockets[i], out var item) ? item as ISocketEnhancerItem : null;
            if (lines.Length > 0)
                lines.Append('\n');
            lines.Append(enhancer is null
                ? TextFormat.Format(formatKeySocketEmpty.ToFormat(), i + 1)
                : TextFormat.Format(formatKeySocketFilled.ToFormat(), i + 1, ((BaseItem)enhancer).Title, GetEquipmentBonusText(enhancer.SocketEnhanceEffect), TextSign.Spell(((BaseItem)enhancer).Icon)));
            LoadedList.Add(enhancer is null ? CharacterItem.CreateEmptySlot() : CharacterItem.Create((BaseItem)enhancer, 1, 1));
        }
        uiTextAllBonus?.SetGameObjectActive(lines.Length > 0);
        uiTextAllBonus?.text = lines.ToString();
        uiAppliedSocketEnhancerItems?.inventoryType = InventoryType.Unknow;
        uiAppliedSocketEnhancerItems?.UpdateData(GameInstance.PlayingCharacter, LoadedList);
        if (isEnhancer)
            GenerateList();
    }
}
