namespace Brevant;

/// <summary>On the model of a cooking fire.</summary>
public partial class CampfireController : Component
{
    [Authored] protected CampfireContainer container;

    public CampfireContainer GetContainer() => container;
}
