using Engine.Pictures;

namespace Desktop.Drawing;

/// <summary>What is in a picture, or only its shadow, or what is too far away for one.</summary>
internal readonly record struct Shown(View View, bool IsInSight, bool ThrowsShadow);
