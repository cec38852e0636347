using Brevant;
using Engine.Devices;
using Engine.Pictures;
using Engine.Storage;
using System.Diagnostics;

namespace Screens;

/// <summary>
/// Plays the whole program by orders from the standard input, one a line, for whoever can't sit before the screen: time only
/// passes while an order is carried out.
/// </summary>
internal sealed class Hands
{
    private readonly string folder;
    private readonly Action draw;
    private double speed = double.PositiveInfinity;
    private bool isTogether;

    private Hands(string folder, int width, int height)
    {
        this.folder = folder;
        MainLoop.Reset();
        AppFolders.Data = Path.Combine(folder, "saves");
        Screen.Choose(width, height);
        if (!Desktop.Window.Open("Hands"))
            throw new InvalidOperationException("there is no screen");
        Screen.Report(width, height);
        draw = MainLoop.Draw!;
        (MainLoop.Draw, MainLoop.ReadDevices) = (null, null);
        Mouse.IsPresent = Keyboard.IsPresent = true;
        Quality.Choose(2); // whatever the machine thinks of it
        Scenes.Open("Main");
    }

    public static int Run(string folder, int width, int height)
    {
        Directory.CreateDirectory(folder);
        var hands = new Hands(folder, width, height);
        while (!MainLoop.HasQuit && Console.ReadLine() is { } order)
        {
            try
            {
                hands.Obey(order.Split(' '));
                Console.WriteLine($"done: {order}");
            }
            catch (Exception error) when (error is FormatException or ArgumentException)
            {
                Console.WriteLine(error.Message);
            }
        }
        return 0;
    }

    private void Obey(string[] order)
    {
        switch (order)
        {
            case ["wait", var seconds]:
                Wait(double.Parse(seconds));
                break;
            case ["speed", var times]: // faster than the clock at most: two who play together need the same
                speed = double.Parse(times);
                break;
            case ["together"]: // a friend's game stands still, too, while this one draws: each frame is asked for
                isTogether = true;
                break;
            case ["move", var x, var y]:
                Move(x, y);
                break;
            case ["click", var x, var y]:
                Press(MouseButton.Left, x, y);
                break;
            case ["right", var x, var y]:
                Press(MouseButton.Right, x, y);
                break;
            case ["drag", var x, var y, var toX, var toY]:
                Move(x, y);
                Mouse.Set(MouseButton.Left, true);
                Wait(0.1);
                Move(toX, toY);
                Mouse.Set(MouseButton.Left, false);
                Wait(0.1);
                break;
            case ["turn", var x, var toX]: // the view, with the right button
                Move(x, "300");
                Mouse.Set(MouseButton.Right, true);
                Wait(0.1);
                Move(toX, "300");
                Mouse.Set(MouseButton.Right, false);
                Wait(0.1);
                break;
            case ["key", var key, .. var held]:
                Keyboard.Set(Named(key), true);
                Wait(held.Length > 0 ? double.Parse(held[0]) : 0.07);
                Keyboard.Set(Named(key), false);
                Wait(0.07);
                break;
            case ["hold" or "release", "mouse"]: // the right button, as for aiming
                Mouse.Set(MouseButton.Right, order[0] == "hold");
                Wait(0.07);
                break;
            case ["hold" or "release", var key]: // together with whatever else is pressed meanwhile
                Keyboard.Set(Named(key), order[0] == "hold");
                break;
            case ["type", .. var words]:
                foreach (var letter in string.Join(' ', words))
                    Keyboard.Type(letter);
                Wait(0.07);
                break;
            case ["picture", var name]:
                Wait(0.03);
                Draw(0.25f); // the third frame has the pictures within the picture, also those of players
                Draw(0.25f);
                Draw(1, name);
                break;
            case ["glance", var name]: // one of a row that shows movement: coarser, but soon there
                Draw(0.5f, name);
                break;
            default:
                throw new FormatException($"unknown order: {string.Join(' ', order)}");
        }
    }

    // A bare digit would be read as a key's number. Keyboards call Enter by either name.
    private static Key Named(string key) =>
        key is "Return" ? Key.Enter : Enum.Parse<Key>(key.Length == 1 && char.IsDigit(key[0]) ? $"Digit{key}" : key, true);

    private void Wait(double seconds)
    {
        var begun = Stopwatch.GetTimestamp();
        for (var passed = 0.0; passed < seconds; passed += 1 / 30.0)
        {
            // Films are decoded beside the game, by the clock.
            var pace = Scenes.FindFirst<VideoCutsceneManager>() is { IsOpen: true } ? 1 : speed;
            var early = passed / pace - Stopwatch.GetElapsedTime(begun).TotalSeconds;
            Thread.Sleep(Math.Max(1, (int)(early * 1000))); // others work beside the game
            if (isTogether)
            {
                Console.WriteLine("frame");
                Console.ReadLine();
            }
            MainLoop.Step(1 / 30.0);
        }
    }

    // A frame, whose world has that share of the pixels along each side. Nearly all the time goes into those.
    private void Draw(float share, string? name = null)
    {
        (MainLoop.Draw, Quality.Scale) = (draw, share);
        Wait(0.03);
        MainLoop.Draw = null;
        if (name is not null)
            Desktop.Window.SavePicture(Path.Combine(folder, $"{name}.png"));
    }

    private void Press(MouseButton button, string x, string y)
    {
        Move(x, y);
        Mouse.Set(button, true);
        Wait(0.07);
        Mouse.Set(button, false);
        Wait(0.2);
    }

    // From above, as pictures are read.
    private void Move(string x, string y)
    {
        Mouse.MoveTo(new Vector2(float.Parse(x), Screen.Height - float.Parse(y)));
        Wait(0.07);
    }
}
