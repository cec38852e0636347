/*
 * Reports numbers written as text where their decimal point or thousands sign would depend on a
 * reader nobody has named. Initialize registers two callbacks, one for holes in interpolated
 * strings and one for ToString calls. Both ask HasSigns about the type and format, let developer
 * text through with IsForDevelopers, and end in Tell. An interpolation must also pass NamesReader,
 * which looks for a culture in the call around it.
 */
using System;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Generators;

/// <summary>
/// Finds numbers with decimals or thousands that don't say who reads them. Each language of the game has its own signs
/// for these, and programs have theirs.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class NumberAnalyzer : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor unsaid = new(
        "NUM001", "A number for nobody", "Nothing says who reads '{0}': TextFormat writes for players, CultureInfo.InvariantCulture for programs", "Structure",
        DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [unsaid];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        // Callbacks may run at the same time, so they must keep no state between calls; all they
        // need comes in through the context.
        context.EnableConcurrentExecution();
        context.RegisterOperationAction(LookAtInterpolation, OperationKind.Interpolation);
        context.RegisterOperationAction(LookAtCall, OperationKind.Invocation);
    }

    private static void LookAtInterpolation(OperationAnalysisContext context)
    {
        var place = (IInterpolationOperation)context.Operation;
        // The syntax of a format includes its colon, so ":0.0" is trimmed to "0.0". For a double,
        // "0.0" counts as having signs, since a "." is left once the zeros are trimmed, while
        // "000" leaves nothing and passes.
        if (HasSigns(place.Expression.Type, place.FormatString?.Syntax.ToString().TrimStart(':')) && !IsForDevelopers(context) && !NamesReader(place))
            Tell(context);
    }

    private static void LookAtCall(OperationAnalysisContext context)
    {
        var call = (IInvocationOperation)context.Operation;
        // A format that isn't a constant string arrives as null, which reports a double but not an
        // int. Whole numbers need N, a point or a comma in the format: "N0" is reported, "D4" is
        // not.
        if (call.TargetMethod.Name == "ToString"
            && !call.TargetMethod.Parameters.Any(IsReader)
            && HasSigns(call.Instance?.Type, call.Arguments.FirstOrDefault()?.Value.ConstantValue.Value as string)
            && !IsForDevelopers(context))
            Tell(context);
    }

    /// <summary>Whether it may be written with a decimal point or commas.</summary>
    private static bool HasSigns(ITypeSymbol? type, string? format) =>
        type?.SpecialType is SpecialType.System_Single or SpecialType.System_Double or SpecialType.System_Decimal
            ? format is null || format.Trim('0').Length > 0
            : type?.SpecialType is >= SpecialType.System_SByte and <= SpecialType.System_UInt64 && format is not null && format.IndexOfAny(['N', '.', ',']) >= 0;

    // As in string.Create(CultureInfo.InvariantCulture, $"...").
    private static bool NamesReader(IOperation place)
    {
        // Climbs to the nearest call but stops at a block, so that a call that merely takes a
        // lambda isn't asked about strings inside the lambda's body.
        while (place is not (null or IInvocationOperation or IBlockOperation))
            place = place.Parent!;
        return place is IInvocationOperation call && (call.TargetMethod.Parameters.Any(IsReader) || call.TargetMethod.ContainingType.Name == "FormattableString");
    }

    private static bool IsReader(IParameterSymbol parameter) => parameter.Type.Name is "IFormatProvider" or "CultureInfo";

    /// <summary>
    /// Exempt are types whose names end in "Check", anything inside a throw, and arguments of calls
    /// written as Log.Something(...).
    /// </summary>
    private static bool IsForDevelopers(OperationAnalysisContext context) =>
        context.ContainingSymbol.ContainingType?.Name.EndsWith("Check", StringComparison.Ordinal) == true
        || context.Operation.Syntax.Ancestors().Any(
            node => node is ThrowStatementSyntax or ThrowExpressionSyntax
                || node is InvocationExpressionSyntax { Expression: MemberAccessExpressionSyntax { Expression: IdentifierNameSyntax { Identifier.ValueText: "Log" } } });

    private static void Tell(OperationAnalysisContext context) =>
        context.ReportDiagnostic(Diagnostic.Create(unsaid, context.Operation.Syntax.GetLocation(), context.Operation.Syntax));
}
