using System.Reflection;
using System.Runtime.InteropServices;
using Client;
using Desktop;
using Engine;
using Engine.Pictures;
using Engine.Devices;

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

var game = Assembly.Load("Game"); // nothing here names its classes, but documents do
MainLoop.Reset();
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
if (options.IsCheck)
    return ContentCheck.Run(Console.Out) == 0 ? 0 : 1;
if (options.Publish is not null)
{
    Assets.Publish(options.Publish);
    return 0;
}
Touches.AreAlone |= options.IsTouch;
Screen.Choose(options.Size.Width, options.Size.Height);
if (!options.IsHeadless && !Window.Open("Brevant"))
{
    Console.Error.WriteLine("There is no screen to open a window on; --headless runs without one.");
    return 1;
}
var isDone = Gallery.Show(options.Show);
if (isDone && options.Picture is not null)
    isDone = Loading.Finish() && TakePicture(options.Picture, options.After);
else if (isDone && options.Film is not null)
    isDone = Filming.Take(options.Film);
else if (isDone)
{
    CodeWarmUp.Begin(typeof(MainLoop).Assembly, game);
    MainLoop.Run();
}
if (!options.IsHeadless)
    Window.Close();
return isDone ? Environment.ExitCode : 1;

static void Quit(PosixSignalContext signal)
{
    signal.Cancel = true;
    MainLoop.Quit();
}

// First some game time, so that what moves into place at the start has arrived. Only its last frames are drawn; the
// second of them has the pictures within the picture.
static bool TakePicture(string file, float after)
{
    var draw = MainLoop.Draw;
    MainLoop.Draw = null;
    for (var left = Math.Max(2, (int)(after * 30)); left > 0; left--)
    {
        if (left == 2)
            MainLoop.Draw = draw;
        MainLoop.Step(1 / 30.0);
    }
    // What was drawn for the first time may still be refined.
    MainLoop.Draw = null;
    while (Corners.IsWorking)
        MainLoop.Step(0);
    MainLoop.Draw = draw;
    MainLoop.Step(0);
    return Window.SavePicture(file);
}
