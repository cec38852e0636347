/*
 * Connects the campfire's model and buttons to its burning state. CreateModel fetches the parts
 * and sets the callbacks; from then on ShowFire switches flame and buttons whenever the fire or
 * the container's visibility changes.
 */
using Torvane;

namespace Brevant;

// Lit, it offers to cook, unlit to be lit.
public partial class CampfireEntity
{
    private CampfireContainer _container;

    /// <summary>
    /// The closing callback is empty because the buttons aren't hidden on opening here, unlike in
    /// the base class.
    /// </summary>
    public void OnOpenCookPanel() => ClientCraftingActions.OpenCraftStation(this, StationType, static () => { });

    public void OnOpenFuelPanel() => ClientCraftingActions.ChooseFuel(this);

    public override void OnOpenCraftPopup()
    {
        if (IsFire)
            OnOpenCookPanel();
        else
            OnOpenFuelPanel();
    }

    protected override void OnActiveContainer(bool active)
    {
        _container.InteractableContainer?.SetActive(active);
        ShowFire();
    }

    protected override async Task CreateModel()
    {
        if (await LoadModel<CampfireController>() is not { } controller)
            return;
        _container = controller.GetContainer();
        _container.FireButton?.SetCallback(OnOpenFuelPanel);
        _container.CookButton?.SetCallback(OnOpenCookPanel);
        // Also applies a fire state that arrived while the model was loading.
        ShowButtons();
    }

    private void ShowFire()
    {
        _container.FireObject?.SetActive(IsFire);
        _container.InteractButtonWithFire?.SetActive(IsFire);
        _container.InteractButtonWithoutFire?.SetActive(!IsFire);
    }
}
