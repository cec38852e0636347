using Engine.Pictures;

namespace Desktop.Drawing;

/// <summary>Something of which a picture has to show the thing itself, its shadow or both.</summary>
internal readonly record struct Shown(View View, bool IsInSight, bool ThrowsShadow);
