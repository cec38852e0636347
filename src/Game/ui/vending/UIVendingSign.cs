/*
 * Shows a stall's title over its owner while the vending data says it is started. Enabling finds
 * the component through the parent entity and subscribes UpdateUI to it; disabling unsubscribes
 * from that same component.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Over the head of a player while his stall is open.</summary>
public partial class UIVendingSign : Component
{
    public GameObject? uiRoot;
    public TextWrapper? textTitle;

    private BasePlayerCharacterEntity? _entity;
    private PlayerCharacterVendingComponent? vending;

    public void UpdateUI(VendingData data)
    {
        uiRoot?.SetActive(data.isStarted);
        textTitle?.text = Markup.Neutralize(data.title);
    }

    protected override void OnEnabled()
    {
        _entity = GetInParent<BasePlayerCharacterEntity>(true);
        vending = _entity?.Get<PlayerCharacterVendingComponent>();
        vending?.onVendingDataChange += UpdateUI;
        // The event tells only of later changes, so the present state is drawn here; without a
        // component the sign is drawn as closed.
        UpdateUI(vending?.Data ?? new VendingData(false, ""));
    }

    protected override void OnDisabled() => vending?.onVendingDataChange -= UpdateUI;
}
