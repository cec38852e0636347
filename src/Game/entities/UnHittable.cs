namespace Torvane;

/// <summary>Marks what attacks and hands pass through.</summary>
public partial class UnHittable : Component, IUnHittable
{
}
