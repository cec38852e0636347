/*
 * Passes a call to Quit on to the main loop.
 */
namespace UtilsComponents;

public partial class ApplicationQuit : Component
{
    public void Quit() => MainLoop.Quit();
}
