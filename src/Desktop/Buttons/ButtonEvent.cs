using System.Numerics;
using Engine.Devices;

namespace Desktop;

/// <summary>A mouse button went down or up, at a pixel from the top left of the window.</summary>
internal readonly record struct ButtonEvent(MouseButton Button, bool IsDown, Vector2 Position);
