using Engine.Widgets;

namespace Torvane;

/// <summary>Passes arrow keys and the gamepad's stick on to the widgets, while something is open that wants them.</summary>
public partial class EventSystem : Component
{
    public bool sendNavigationEvents { get => Focus.SendsMoves; set => Focus.SendsMoves = value; }
}
