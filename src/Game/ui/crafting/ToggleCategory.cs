/*
 * Pairs a toggle with the category that ItemChoices takes from it.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

public partial class ToggleCategory
{
    public ECategoryItem type;
    public Toggle? Toggle;
}
