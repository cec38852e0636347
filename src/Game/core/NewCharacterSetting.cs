/*
 * Gold and items for a new character, none unless set.
 */
namespace Torvane;

public partial class NewCharacterSetting : Definition
{
    public int startGold;
    public ItemAmount[] startItems = [];
}
