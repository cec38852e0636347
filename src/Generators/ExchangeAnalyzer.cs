/*
 * Reports EXC001 where an operation marked as ChangesHands is used outside an exchange. At the
 * start of a compilation it gathers the names of those operations from the request numbers, by the
 * same naming rule the generator uses. Look then makes sure that a matching name really belongs to
 * the database client and climbs outwards through the code around it. It accepts a function handed
 * to a parameter marked Exchanged, if no await stands before the call, or a method or local
 * function marked OutsideExchange.
 */
using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Generators;

/// <summary>
/// What changes hands is asked of the database together with the save of the character that gives or gets it. Asked alone, one of the
/// two can be kept without the other.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class ExchangeAnalyzer : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor alone = new(
        "EXC001", "Value changes hands outside of an exchange",
        "{0} takes or gives something: call it in what is handed to Exchange, before anything is awaited there, or tell by [OutsideExchange] why not",
        "Structure", DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [alone];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(start =>
        {
            // A project that doesn't know both types has nothing to check, so no action is
            // registered.
            if (start.Compilation.GetTypeByMetadataName("Torvane.DatabaseRequestTypes") is not { } requests
                || start.Compilation.GetTypeByMetadataName("Torvane.IDatabaseClient") is not { } client)
                return;
            // A member RequestFoo gives "FooAsync" unless its attribute names another Operation.
            // The set is filled before the node actions exist and only read by them, which matters
            // because they may run concurrently.
            var operations = new HashSet<string>(requests.GetMembers().Where(ChangesHands).Select(DatabaseRequestGenerator.OperationOf));
            start.RegisterSyntaxNodeAction(
                node =>
                {
                    // Comparing text first keeps the semantic model out of most names; a method
                    // elsewhere that happens to share one is dropped in Look.
                    if (operations.Contains(((IdentifierNameSyntax)node.Node).Identifier.ValueText))
                        Look(node, client);
                },
                SyntaxKind.IdentifierName);
        });
    }

    /// <summary>
    /// Only a named argument with the value true counts; leaving it out is the same as false.
    /// </summary>
    private static bool ChangesHands(ISymbol request) =>
        request.GetAttributes().Any(attribute => attribute.NamedArguments.Any(one => one.Key == "ChangesHands" && one.Value.Value is true));

    private static void Look(SyntaxNodeAnalysisContext context, INamedTypeSymbol client)
    {
        // Calls through a class that implements the client count as well as those through the
        // interface itself.
        if (context.SemanticModel.GetSymbolInfo(context.Node, context.CancellationToken).Symbol is not IMethodSymbol { ContainingType: { } asked } operation
            || !SymbolEqualityComparer.Default.Equals(asked, client) && !asked.AllInterfaces.Contains(client, SymbolEqualityComparer.Default))
            return;
        // Climbs past functions that don't qualify, since a plain lambda may stand within one that
        // is handed over.
        for (var around = context.Node.Parent; around is not null; around = around.Parent)
        {
            // The await test goes by position in the text. In "await client.FooAsync()" the await
            // ends after the name and doesn't count, but one in an earlier line does, even within
            // a branch. The attribute is enough by itself, whatever was awaited.
            if (IsHandedOver(around, context.SemanticModel) && !HasAwaited(around, context.Node) || HasReason(around, context.SemanticModel))
                return;
        }
        context.ReportDiagnostic(Diagnostic.Create(alone, context.Node.GetLocation(), operation.Name));
    }

    /// <summary>
    /// A lambda is judged where it stands. A local function is judged by each mention of its name
    /// in the block around it, so a single direct call disqualifies it. Mentions are matched by
    /// text alone.
    /// </summary>
    private static bool IsHandedOver(SyntaxNode function, SemanticModel model) => function switch
    {
        AnonymousFunctionExpressionSyntax => IsExchanged(function, model),
        LocalFunctionStatementSyntax local => local.Parent!.DescendantNodes().OfType<IdentifierNameSyntax>()
            .Where(name => name.Identifier.ValueText == local.Identifier.ValueText).All(name => IsExchanged(name, model)),
        _ => false,
    };

    /// <summary>
    /// The function must be the argument itself. Asking for the operation finds the right parameter
    /// for named arguments too.
    /// </summary>
    private static bool IsExchanged(SyntaxNode handed, SemanticModel model) =>
        handed.Parent is ArgumentSyntax argument && model.GetOperation(argument) is IArgumentOperation { Parameter: { } parameter }
        && Has(parameter, "ExchangedAttribute");

    // The frame is on its way by then.
    private static bool HasAwaited(SyntaxNode function, SyntaxNode call) =>
        function.DescendantNodes().OfType<AwaitExpressionSyntax>().Any(wait => wait.Span.End < call.SpanStart);

    /// <summary>
    /// Lambdas never match here; they can only be excused by a method or local function around
    /// them.
    /// </summary>
    private static bool HasReason(SyntaxNode function, SemanticModel model) =>
        function is BaseMethodDeclarationSyntax or LocalFunctionStatementSyntax && Has(model.GetDeclaredSymbol(function)!, "OutsideExchangeAttribute");

    /// <summary>
    /// Compares the class name without its namespace, so renaming one of these attributes means
    /// changing the text here as well.
    /// </summary>
    private static bool Has(ISymbol symbol, string attribute) => symbol.GetAttributes().Any(one => one.AttributeClass?.Name == attribute);
}
