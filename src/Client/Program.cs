using System.Runtime.InteropServices;
using Client;
using Desktop;
using Engine;

Options options;
try
{
    options = Options.Parse(args);
}
catch (FormatException error)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
if (options.IsHelp)
{
    Console.WriteLine(Options.Help);
    return 0;
}

MainLoop.Reset();
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
if (options.IsHeadless)
{
    MainLoop.Run();
    return 0;
}
if (!Window.Open("Brevant"))
{
    Console.Error.WriteLine("There is no screen to open a window on; --headless runs without one.");
    return 1;
}
if (options.Picture is null)
    MainLoop.Run();
else
    TakePicture(options.Picture);
Window.Close();
return 0;

static void Quit(PosixSignalContext signal)
{
    signal.Cancel = true;
    MainLoop.Quit();
}

// A second of game time, so that what moves into place at the start has arrived.
static void TakePicture(string file)
{
    for (var frame = 0; frame < 30; frame++)
        MainLoop.Step(1 / 30.0);
    Window.SavePicture(file);
}
