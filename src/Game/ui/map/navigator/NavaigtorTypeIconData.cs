using Engine.Pictures;

namespace Brevant;

/// <summary>How the icons and markers of one kind look.</summary>
public partial class NavaigtorTypeIconData
{
    public ENavigatorType NavigatorType;
    public Sprite? Sprite;
    public Colour Color = Colour.White;
}
