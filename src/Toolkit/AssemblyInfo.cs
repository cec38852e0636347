using System.Runtime.CompilerServices;

[assembly: InternalsVisibleTo("Toolkit.Tests")]
