/*
 * Reports DIR001 where a file names a type that is declared only in higher layers. Look runs for
 * names in the code, finds the folder of the file from its path, and turns it into a layer number
 * by its row in the table. It then does the same for the files that declare the type and compares
 * the numbers. Folders missing from the table are not checked.
 */
using System;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Generators;

/// <summary>Keeps the folders of the game in layers: each knows its own and those below, and tells those above by events.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DirectionAnalyzer : DiagnosticAnalyzer
{
    /// <summary>
    /// The row is the layer, with 0 the lowest. Folders in one row may know each other, and their
    /// order within it has no effect.
    /// </summary>
    private static readonly string[][] layers =
    [
        ["core", "toolkit", "records", "gamedata", "rules", "net", "entities", "features", "presentation"],
        ["server", "host", "mmo", "webapi"],
        ["controllers", "app", "ui"],
    ];

    private static readonly DiagnosticDescriptor upwards = new(
        "DIR001", "A reference upwards", "'{0}' stands in {1}, which {2} must not know: raise an event, and let {1} listen", "Structure",
        DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [upwards];

    public override void Initialize(AnalysisContext context)
    {
        // Generated code is not looked at. Look may run on several threads at once, so it must
        // keep no changing state between calls.
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSyntaxNodeAction(Look, SyntaxKind.IdentifierName, SyntaxKind.GenericName);
    }

    private static void Look(SyntaxNodeAnalysisContext context)
    {
        // Drops names of one character or without a capital before the costlier question to the
        // semantic model.
        if (((SimpleNameSyntax)context.Node).Identifier.ValueText is not { Length: > 1 } name || !char.IsUpper(name[0]))
            return;
        var here = FolderOf(context.Node.SyntaxTree);
        var layer = LayerOf(here);
        // A negative layer is a folder outside the table, and nothing lies above the last row.
        if (layer < 0 || layer == layers.Length - 1)
            return;
        var symbol = context.SemanticModel.GetSymbolInfo(context.Node, context.CancellationToken).Symbol;
        // Whoever calls an extension doesn't name its class.
        if ((symbol is IMethodSymbol { IsExtensionMethod: true } ? symbol.ContainingType : symbol) is not INamedTypeSymbol type)
            return;
        // A class may have parts in several layers, with what belongs there.
        var folders = type.DeclaringSyntaxReferences.Select(part => FolderOf(part.SyntaxTree)).ToList();
        // Library types have no source, and TrueForAll is true for an empty list, hence the count.
        // From "core" (0), a type in "server" (1) and "ui" (2) is reported; with one part in "net"
        // (0), or in an unlisted folder (-1), it is not.
        if (folders.Count > 0 && folders.TrueForAll(folder => LayerOf(folder) > layer))
            context.ReportDiagnostic(Diagnostic.Create(upwards, context.Node.GetLocation(), name, folders[0], here));
    }

    /// <summary>
    /// Gives -1 for an unlisted folder and for null.
    /// </summary>
    private static int LayerOf(string? folder) => Array.FindIndex(layers, layer => Array.IndexOf(layer, folder) >= 0);

    /// <summary>In which folder of the game the file lies.</summary>
    private static string? FolderOf(SyntaxTree tree)
    {
        const string Game = "/src/Game/";
        var path = tree.FilePath.Replace('\\', '/');
        // In "/a/src/Game/net/X.cs" the match is at 2, start is 2 + 10 = 12, the next slash is at
        // 15, and the result is "net". Without a match start is -1 + 10 = 9, below the length of
        // Game, which leads to null, as does a file directly in the folder.
        var start = path.LastIndexOf(Game, StringComparison.Ordinal) + Game.Length;
        var end = start < Game.Length ? -1 : path.IndexOf('/', start);
        return end < 0 ? null : path.Substring(start, end - start);
    }
}
