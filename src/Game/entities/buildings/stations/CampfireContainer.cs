using Torvane;

namespace Brevant;

/// <summary>What the model of a cooking fire is made of.</summary>
public partial struct CampfireContainer
{
    public GameObject? ModelObject;
    public GameObject? FireObject;

    /// <summary>Holds the buttons.</summary>
    public GameObject? InteractableContainer;
    public GameObject? InteractButtonWithoutFire;
    public GameObject? InteractButtonWithFire;

    /// <summary>Asks for fuel.</summary>
    public ClickWorldSpace? FireButton;
    public ClickWorldSpace? CookButton;
}
