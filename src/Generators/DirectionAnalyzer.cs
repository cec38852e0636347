using System;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Generators;

/// <summary>Rules, records and servers know no screens: whoever shows something listens to them.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DirectionAnalyzer : DiagnosticAnalyzer
{
    private static readonly string[] below = ["core", "records", "gamedata", "rules", "net", "entities", "server", "host"];
    private static readonly string[] above = ["ui"];

    private static readonly DiagnosticDescriptor upwards = new(
        "DIR001", "A reference upwards", "'{0}' stands in {1}, which {2} must not know: raise an event, and let {1} listen", "Structure",
        DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [upwards];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSyntaxNodeAction(Look, SyntaxKind.IdentifierName);
    }

    private static void Look(SyntaxNodeAnalysisContext context)
    {
        if (FolderOf(context.Node.SyntaxTree, below) is not { } here || ((IdentifierNameSyntax)context.Node).Identifier.ValueText is not { Length: > 1 } name || !char.IsUpper(name[0]))
            return;
        if (context.SemanticModel.GetSymbolInfo(context.Node, context.CancellationToken).Symbol is not INamedTypeSymbol type)
            return;
        // A class of the rules may have a part among the screens, with what it shows there.
        var folders = type.DeclaringSyntaxReferences.Select(part => FolderOf(part.SyntaxTree, above)).ToList();
        if (folders.Count > 0 && folders.TrueForAll(folder => folder is not null) && folders[0] is { } there)
            context.ReportDiagnostic(Diagnostic.Create(upwards, context.Node.GetLocation(), name, there, here));
    }

    /// <summary>Which of these folders of the game the file lies in.</summary>
    private static string? FolderOf(SyntaxTree tree, string[] folders)
    {
        const string Game = "/src/Game/";
        var path = tree.FilePath.Replace('\\', '/');
        var start = path.LastIndexOf(Game, StringComparison.Ordinal);
        return start < 0 ? null : Array.Find(folders, folder => string.CompareOrdinal(path, start + Game.Length, folder + "/", 0, folder.Length + 1) == 0);
    }
}
