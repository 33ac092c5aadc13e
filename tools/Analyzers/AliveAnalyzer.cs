using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Analyzers
{
    /// <summary>
    /// A destroyed engine object is not null, yet it counts as missing. So tests for null on engine objects
    /// have to go through Alive(): "x.Alive() is null", "x.Alive()?.Y".
    /// </summary>
    [DiagnosticAnalyzer(LanguageNames.CSharp)]
    public sealed class AliveAnalyzer : DiagnosticAnalyzer
    {
        public static readonly DiagnosticDescriptor Rule = new DiagnosticDescriptor(
            "ENG001",
            "Null test of an engine object",
            "'{0}' may be destroyed without being null: ask {0}.Alive()",
            "Reliability",
            DiagnosticSeverity.Warning,
            isEnabledByDefault: true);

        public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(Rule);

        public override void Initialize(AnalysisContext context)
        {
            context.EnableConcurrentExecution();
            context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
            context.RegisterCompilationStartAction(start =>
            {
                var root = start.Compilation.GetTypeByMetadataName("Engine.EngineObject");
                if (root is null)
                    return;
                start.RegisterOperationAction(c => Check(c, root, ((IConditionalAccessOperation)c.Operation).Operation), OperationKind.ConditionalAccess);
                start.RegisterOperationAction(c => Check(c, root, ((ICoalesceOperation)c.Operation).Value), OperationKind.Coalesce);
                start.RegisterOperationAction(c => Check(c, root, ((ICoalesceAssignmentOperation)c.Operation).Target), OperationKind.CoalesceAssignment);
                start.RegisterOperationAction(c => CheckPattern(c, root), OperationKind.IsPattern);
                start.RegisterOperationAction(c => CheckEquality(c, root), OperationKind.Binary);
            });
        }

        private static void CheckPattern(OperationAnalysisContext context, INamedTypeSymbol root)
        {
            var operation = (IIsPatternOperation)context.Operation;
            var pattern = operation.Pattern;
            if (pattern is INegatedPatternOperation negated)
                pattern = negated.Pattern;
            if (pattern is IConstantPatternOperation constant && IsNull(constant.Value))
                Check(context, root, operation.Value);
        }

        private static void CheckEquality(OperationAnalysisContext context, INamedTypeSymbol root)
        {
            var operation = (IBinaryOperation)context.Operation;
            if (operation.OperatorKind != BinaryOperatorKind.Equals && operation.OperatorKind != BinaryOperatorKind.NotEquals)
                return;
            if (IsNull(operation.RightOperand))
                Check(context, root, operation.LeftOperand);
            else if (IsNull(operation.LeftOperand))
                Check(context, root, operation.RightOperand);
        }

        private static void Check(OperationAnalysisContext context, INamedTypeSymbol root, IOperation operand)
        {
            operand = Bare(operand);
            if (!IsEngineObject(operand.Type, root) || IsAsked(operand))
                return;
            context.ReportDiagnostic(Diagnostic.Create(Rule, operand.Syntax.GetLocation(), operand.Syntax.ToString()));
        }

        /// <summary>Asked here, or held in a local that was filled by asking.</summary>
        private static bool IsAsked(IOperation operand)
        {
            if (operand is IInvocationOperation call)
                return call.TargetMethod.Name == "Alive";
            if (!(operand is ILocalReferenceOperation local))
                return false;
            foreach (var reference in local.Local.DeclaringSyntaxReferences)
            {
                if (reference.GetSyntax().ToString().Contains(".Alive()"))
                    return true;
            }
            return false;
        }

        private static IOperation Bare(IOperation operation)
        {
            while (operation is IConversionOperation conversion && conversion.IsImplicit)
                operation = conversion.Operand;
            return operation;
        }

        private static bool IsNull(IOperation operation)
        {
            operation = Bare(operation);
            return operation.ConstantValue.HasValue && operation.ConstantValue.Value is null;
        }

        private static bool IsEngineObject(ITypeSymbol type, INamedTypeSymbol root)
        {
            if (type is ITypeParameterSymbol parameter)
            {
                foreach (var constraint in parameter.ConstraintTypes)
                {
                    if (IsEngineObject(constraint, root))
                        return true;
                }
                return false;
            }
            for (var at = type; !(at is null); at = at.BaseType)
            {
                if (SymbolEqualityComparer.Default.Equals(at, root))
                    return true;
            }
            return false;
        }
    }
}
