/*
 * Carries the item id that an item request keeps as JSON.
 */
namespace Torvane;

public partial class GuildRequestItemPayload
{
    public int ItemDataId;
}
