namespace Torvane;

/// <summary>Names the skeleton that an object was made after.</summary>
public partial class CopySkel : Component
{
    public GameObject? target;
}
