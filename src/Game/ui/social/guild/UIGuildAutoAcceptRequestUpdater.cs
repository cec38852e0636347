using Engine.Widgets;

namespace Torvane;

public partial class UIGuildAutoAcceptRequestUpdater : Component
{
    public Toggle? toggle;

    public void UpdateData()
    {
        if (toggle is not null)
            GameInstance.ClientGuildHandlers?.RequestChangeGuildAutoAcceptRequests(
                new() { autoAcceptRequests = toggle.IsOn }, ClientGuildActions.ResponseChangeGuildAutoAcceptRequests);
    }
}
