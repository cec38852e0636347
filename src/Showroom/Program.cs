/*
 * Opens the page named by the first argument and either runs it or saves a picture after a while.
 * It returns 2 for a missing or unknown page, 1 without a window and 0 otherwise.
 */
using Desktop;
using Showroom;

// What the toolkit looks like: showroom PAGE [PICTURE [SECONDS]] opens a page, or saves a picture of it.
var pages = new Dictionary<string, Action>(StringComparer.OrdinalIgnoreCase)
{
    ["Arena"] = Arena.Show,
    ["Board"] = Board.Show,
    ["Keys"] = Keys.Show,
    ["Machine"] = Machine.Show,
    ["Market"] = Market.Show,
    ["Rewards"] = Rewards.Show,
    ["Signs"] = Signs.Show,
    ["Surface"] = Surface.Show,
    ["Views"] = Views.Show,
};
if (args.Length == 0 || !pages.TryGetValue(args[0], out var show))
{
    Console.WriteLine($"showroom PAGE [PICTURE [SECONDS]], where the page is {string.Join(", ", pages.Keys)}");
    return 2;
}
MainLoop.Reset();
if (!Window.Open("Toolkit"))
{
    Console.Error.WriteLine("There is no screen to open a window on.");
    return 1;
}
show();
if (args.Length == 1)
    MainLoop.Run();
else
{
    // Each step is a thirtieth of a second, so the default of 1 second takes 30 steps. Part steps
    // round up: 0.05 seconds is 1.5 and takes two.
    for (var left = (args.Length > 2 ? float.Parse(args[2]) : 1) * 30; left > 0; left--)
        MainLoop.Step(1 / 30.0);
    Window.SavePicture(args[1]);
}
Window.Close();
return 0;
