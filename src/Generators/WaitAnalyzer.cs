/*
 * Reports two ways in which a failed task leaves something undone. LookAtCall examines each call
 * whose task is dropped with a bare Forget(), and reports callbacks passed to it that signal its
 * end. LookAtAwait starts from an assignment of false and searches backwards in the same method
 * for the matching true with an await between them. Both judge by names and positions in the
 * source, not by following the flow of control.
 */
using System;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Generators;

/// <summary>
/// Finds tasks that something waits for without hearing of their failure: a callback that would never run, and a flag that would never
/// be cleared.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class WaitAnalyzer : DiagnosticAnalyzer
{
    // How callbacks for the end are called; others are what the task does.
    private static readonly string[] ends = ["on", "callback", "then"];

    /// <summary>
    /// The argument of the message is the parameter's name, not the text of what was passed for it.
    /// </summary>
    private static readonly DiagnosticDescriptor forgotten = new(
        "WAIT001", "A callback that may never run", "'{0}' runs only if this doesn't fail: say with Forget(orElse) what happens then", "Structure",
        DiagnosticSeverity.Error, true);

    private static readonly DiagnosticDescriptor uncleared = new(
        "WAIT002", "A flag that may stay", "'{0}' stays true if what is awaited fails: clear it in finally", "Structure", DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [forgotten, uncleared];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSyntaxNodeAction(LookAtCall, SyntaxKind.InvocationExpression);
        context.RegisterSyntaxNodeAction(LookAtAwait, SyntaxKind.SimpleAssignmentExpression);
    }

    private static void LookAtCall(SyntaxNodeAnalysisContext context)
    {
        var call = (InvocationExpressionSyntax)context.Node;
        // Only Forget() without arguments, directly on a call, goes further: Play(onEnd:
        // Done).Forget() is examined, while Forget(orElse) has already said what happens on
        // failure.
        if (call.ArgumentList.Arguments.Count > 0
            || call.Expression is not MemberAccessExpressionSyntax { Name.Identifier.ValueText: "Forget", Expression: InvocationExpressionSyntax task })
            return;
        // A method with a parameter such as onFailed has its own way to tell of failure, so none
        // of its callbacks is reported, whether or not the caller passes that argument.
        if (context.SemanticModel.GetOperation(task, context.CancellationToken) is not IInvocationOperation asked
            || asked.TargetMethod.Parameters.Any(parameter => parameter.Name.StartsWith("onFail", StringComparison.Ordinal)))
            return;
        foreach (var argument in asked.Arguments)
        {
            // Explicit leaves out defaults that the caller didn't write. The test of the ending
            // covers both "null" and "onEnd: null", as the syntax includes the argument's name.
            if (argument is { ArgumentKind: ArgumentKind.Explicit, Parameter: { } parameter }
                && parameter.Type is INamedTypeSymbol { DelegateInvokeMethod.ReturnsVoid: true }
                && Array.Exists(ends, end => parameter.Name.StartsWith(end, StringComparison.Ordinal))
                && !argument.Syntax.ToString().EndsWith("null", StringComparison.Ordinal))
                context.ReportDiagnostic(Diagnostic.Create(forgotten, argument.Syntax.GetLocation(), parameter.Name));
        }
    }

    // Set before an await, and cleared after it in the same method.
    private static void LookAtAwait(SyntaxNodeAnalysisContext context)
    {
        var clearing = (AssignmentExpressionSyntax)context.Node;
        // Code in a finally clause runs on failure too, so clearing there needs no report.
        if (!clearing.Right.IsKind(SyntaxKind.FalseLiteralExpression) || clearing.Ancestors().Any(node => node is FinallyClauseSyntax))
            return;
        // Ancestors come innermost first, so an assignment in a lambda is judged within that
        // lambda and not within the method around it.
        var method = clearing.Ancestors()
            .FirstOrDefault(node => node is MethodDeclarationSyntax or LocalFunctionStatementSyntax or AnonymousFunctionExpressionSyntax);
        // Locals are passed over; only a field or property can keep its value after the method has
        // failed.
        if (method is null || context.SemanticModel.GetSymbolInfo(clearing.Left, context.CancellationToken).Symbol is not (IFieldSymbol or IPropertySymbol))
            return;
        var name = clearing.Left.ToString();
        // Targets are compared as text, so "busy" and "this.busy" don't match. The first match in
        // the source is taken.
        var setting = method.DescendantNodes().OfType<AssignmentExpressionSyntax>().FirstOrDefault(
            other => other.SpanStart < clearing.SpanStart && other.Right.IsKind(SyntaxKind.TrueLiteralExpression) && other.Left.ToString() == name);
        // For "busy = true; await Load(); busy = false;" the last assignment is reported. Leaves
        // excuses a flag set in an inner block that ends with a return and doesn't contain the
        // clearing.
        if (setting is not null
            && !Leaves(setting, clearing)
            && method.DescendantNodes().OfType<AwaitExpressionSyntax>().Any(wait => wait.SpanStart > setting.SpanStart && wait.SpanStart < clearing.SpanStart))
            context.ReportDiagnostic(Diagnostic.Create(uncleared, clearing.GetLocation(), name));
    }

    // Whoever has set it has returned before the await.
    private static bool Leaves(SyntaxNode setting, SyntaxNode clearing) =>
        setting.Ancestors().OfType<BlockSyntax>().FirstOrDefault() is { } block
        && !block.Span.Contains(clearing.Span)
        && block.Statements.Last() is ReturnStatementSyntax;
}
