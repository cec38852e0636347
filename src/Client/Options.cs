/*
 * Turns the command line into an immutable set of options. Parse walks through the arguments once
 * and replaces its record with a changed copy for each option, so that a repeated option takes its
 * last value. Local functions fetch and check the values; they share the loop's index, which is
 * how a value is consumed together with its option. Anything unknown, missing or out of range ends
 * in a FormatException whose message is meant for the user.
 */
namespace Client;

/// <summary>What the command line asks for.</summary>
public sealed record Options
{
    public const string Help = """
        brevant [options]

          --show NAME      open this alone: a scene, model, animation, effect, screen, sound or ground
          --picture FILE   save a picture of it, and quit
          --after SECONDS  take the picture after so much game time (1)
          --film FILE      save a film of a scene that has shots, and quit
          --size 1920x1080 open a window of this size in pixels (1280x720)
          --touch          show the controls of a phone; the mouse is the finger
          --central ADDRESS
                           play on the servers there as well; :PORT may follow, and
                           wss:// stand before it if they take secure web sockets
          --server [ROLE]  serve players until interrupted, without a window; what follows is for the server
          --headless       run without a window until interrupted
          --check          check all content, and quit
          --publish FOLDER write all content as a content server offers it, and quit
          --help           show this text
        """;

    /// <summary>
    /// Without --show the scene of this name is opened; --server puts its own name here.
    /// </summary>
    public string Show { get; private init; } = "Main";

    public string? Picture { get; private init; }

    public string? Film { get; private init; }

    public float After { get; private init; } = 1;

    public (int Width, int Height) Size { get; private init; } = (1280, 720);

    public bool IsTouch { get; private init; }

    public bool IsHeadless { get; private init; }

    public bool IsCheck { get; private init; }

    public string? Publish { get; private init; }

    public bool IsHelp { get; private init; }

    /// <summary>Throws a <see cref="FormatException"/> that says what is wrong.</summary>
    public static Options Parse(IReadOnlyList<string> arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Count; i++)
        {
            // Parsing stops here, because the remaining arguments belong to the server and would
            // be rejected as unknown below. Options given before it are kept, and help is still
            // recognised anywhere after it. So "--touch --server x --help" gives IsTouch,
            // IsHeadless and IsHelp, and x is not examined.
            if (arguments[i] == "--server")
                return options with { Show = "Server", IsHeadless = true, IsHelp = arguments.Skip(i).Any(each => each is "--help" or "-h") };
            options = arguments[i] switch
            {
                "--show" => options with { Show = Next() },
                "--picture" => options with { Picture = Next() },
                "--film" => options with { Film = Next() },
                "--after" => options with { After = Seconds(Next()) },
                "--size" => options with { Size = Pixels(Next()) },
                "--touch" => options with { IsTouch = true },
                "--central" or "-u" or "-p" => Skip(Next()), // the game reads them by itself
                "--headless" => options with { IsHeadless = true },
                "--check" => options with { IsCheck = true },
                "--publish" => options with { Publish = Next() },
                "--help" or "-h" => options with { IsHelp = true },
                var other => throw new FormatException($"There is no option '{other}'; --help lists them."),
            };

            // The value is ignored, but evaluating the argument has already moved the index past
            // it. Without that the address would be taken for an option in the next round and
            // refused.
            Options Skip(string value) => options;

            // The range also refuses NaN, which fails both comparisons. 0 is allowed, 3600 is not.
            float Seconds(string text) =>
                float.TryParse(text, out var seconds) && seconds is >= 0 and < 3600
                    ? seconds
                    : throw new FormatException($"'{text}' is no number of seconds.");

            (int, int) Pixels(string text) =>
                text.Split('x') is [var width, var height] && ushort.TryParse(width, out var x) && ushort.TryParse(height, out var y) && x > 0 && y > 0
                    ? (x, y)
                    : throw new FormatException($"'{text}' is no size like 1920x1080.");

            // Moves the loop's own index on, so the value isn't read again as an option. For
            // "--show" as the last of three arguments the index goes from 2 to 3, which is out of
            // range, and the message names the argument at 2.
            string Next() =>
                ++i < arguments.Count ? arguments[i] : throw new FormatException($"{arguments[i - 1]} needs a value.");
        }
        return options;
    }
}
