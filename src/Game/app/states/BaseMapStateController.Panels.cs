using Brevant;

namespace Torvane;

public partial class BaseMapStateController
{
    // They go with the map. Each is made in a frame of its own, because the loading screen has to move.
    private async Task MakePanels()
    {
        await Make<GenericLayoutPanel>();
        await Make<ControllerConsolePanel>();
        await Make<MiniChatPanel>();
        await Make<ItemDialogPanel>();
        await Make<RequestsDialogPanel>();

        async Task Make<T>() where T : BaseDialog
        {
            if (MainLoop.HasWindow)
                await Wait.Frame;
            if (!IsOver && Ui is { } ui)
                await ui.CreatePanel<T>();
        }
    }
}
