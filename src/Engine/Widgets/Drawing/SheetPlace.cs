using System.Numerics;

namespace Engine.Widgets;

/// <summary>What a widget gets from those above it: its place, where it is cut off and pales, how it fades, whether it can be used and hit.</summary>
internal readonly record struct SheetPlace(Matrix3x2 ToSheet, Rectangle Clip, float Opacity, bool IsPale, bool TakesPointer, EdgeFade Fade);
