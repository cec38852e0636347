using Brevant;

namespace Torvane;

public partial class BaseMapStateController
{
    // They go with the map.
    private async Task MakePanels()
    {
        if (IsOver || Ui is not { } ui)
            return;
        await ui.CreatePanel<GenericLayoutPanel>();
        await ui.CreatePanel<ControllerConsolePanel>();
        await ui.CreatePanel<MiniChatPanel>();
        await ui.CreatePanel<ItemDialogPanel>();
        await ui.CreatePanel<RequestsDialogPanel>();
    }
}
