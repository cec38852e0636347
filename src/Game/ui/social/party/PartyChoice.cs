/*
 * Base of the pages on which the two sharing rules of a party are chosen: Show fills the toggles,
 * a subclass sends their state and hands the answer's code to HideAfter.
 */
using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>What the members of a party share.</summary>
public abstract partial class PartyChoice : UIBase
{
    public Toggle? toggleShareExp;
    public Toggle? toggleShareItem;

    protected bool SharesExp => toggleShareExp is { IsOn: true };

    protected bool SharesItem => toggleShareItem is { IsOn: true };

    public void Show(bool shareExp, bool shareItem)
    {
        Show();
        toggleShareExp?.IsOn = shareExp;
        toggleShareItem?.IsOn = shareItem;
    }

    protected void HideAfter(ResponseCode code)
    {
        // After a failure the page stays open with the choice as it was.
        if (code == ResponseCode.Success && this.Exists())
            Hide();
    }
}
