using System.Numerics;

namespace Engine.Widgets;

/// <summary>A letter's shape and how far the pen moves on after it. Lengths are shares of the letter size.</summary>
/// <param name="Place">The index in the text that it stands for.</param>
internal readonly record struct Glyph(FontFace Face, uint Id, int Place, float Advance, Vector2 Offset);
