using System.Runtime.CompilerServices;

[assembly: InternalsVisibleTo("Engine.Peer")]
[assembly: InternalsVisibleTo("Engine.Tests")]
[assembly: InternalsVisibleTo("Game.Tests")]
[assembly: InternalsVisibleTo("Toolkit.Tests")]
