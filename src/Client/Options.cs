namespace Client;

/// <summary>What the command line asks for.</summary>
public sealed record Options
{
    public const string Help = """
        brevant [options]

          --show NAME      open this scene in place of the game's first
          --picture FILE   save a picture once the scene is drawn, and quit
          --headless       run without a window until interrupted
          --check          check all content, and quit
          --help           show this text
        """;

    public string Scene { get; private init; } = "Initialize";

    public string? Picture { get; private init; }

    public bool IsHeadless { get; private init; }

    public bool IsCheck { get; private init; }

    public bool IsHelp { get; private init; }

    /// <summary>Throws a <see cref="FormatException"/> that says what is wrong.</summary>
    public static Options Parse(IReadOnlyList<string> arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Count; i++)
        {
            options = arguments[i] switch
            {
                "--show" => options with { Scene = Next() },
                "--picture" => options with { Picture = Next() },
                "--headless" => options with { IsHeadless = true },
                "--check" => options with { IsCheck = true },
                "--help" or "-h" => options with { IsHelp = true },
                var other => throw new FormatException($"There is no option '{other}'; --help lists them."),
            };

            string Next() =>
                ++i < arguments.Count ? arguments[i] : throw new FormatException($"{arguments[i - 1]} needs a value.");
        }
        return options;
    }
}
