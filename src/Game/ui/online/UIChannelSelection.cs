namespace Torvane.MMO;

/// <summary>Tells which channel is chosen.</summary>
public partial class UIChannelSelection : Component
{
    public TextWrapper? channelName;

    public void UpdateData(UIMmoChannelEntry entry) => channelName?.text = entry.textTitle?.text ?? "";
}
