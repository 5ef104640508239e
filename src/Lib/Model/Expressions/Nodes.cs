/*
 * Evaluates a parsed expression as a tree: each node computes its value from its children's, so
 * one Eval on the root walks the tree recursively. Numbers and conditions have separate base
 * classes, so a condition can't become an operand of arithmetic; BooleanLiteralNode and
 * ComparisonBinaryNode lead from numbers to conditions. Parser passes the operators in as
 * delegates. Nodes keep no results, so each Eval looks the names up again in the IContext handed
 * down.
 */
namespace SimpleExpressionEngine;

/// <summary>Supplies the values of the names in an expression.</summary>
public interface IContext
{
    double ResolveDoubleVariable(string name);
    double CallDoubleFunction(string name, double[] arguments);
}

public abstract class DoubleNode
{
    public abstract double Eval(IContext context);
}

public abstract class BooleanNode
{
    public abstract bool Eval(IContext context);
}

sealed class DoubleLiteralNode(double number) : DoubleNode
{
    public override double Eval(IContext context) => number;
}

sealed class DoubleVariableNode(string name) : DoubleNode
{
    public override double Eval(IContext context) => context.ResolveDoubleVariable(name);
}

sealed class DoubleFunctionCallNode(string name, DoubleNode[] arguments) : DoubleNode
{
    /// <summary>
    /// The arguments are evaluated from first to last into a new array, before the function is
    /// called.
    /// </summary>
    public override double Eval(IContext context) =>
        context.CallDoubleFunction(name, Array.ConvertAll(arguments, argument => argument.Eval(context)));
}

sealed class DoubleUnaryNode(DoubleNode operand, Func<double, double> operation) : DoubleNode
{
    public override double Eval(IContext context) => operation(operand.Eval(context));
}

sealed class DoubleBinaryNode(DoubleNode left, DoubleNode right, Func<double, double, double> operation) : DoubleNode
{
    public override double Eval(IContext context) => operation(left.Eval(context), right.Eval(context));
}

/// <summary>A number used as a condition: true if above 0.</summary>
sealed class BooleanLiteralNode(DoubleNode number) : BooleanNode
{
    /// <summary>
    /// Negative numbers count as false, and so does NaN, such as the result of 0 / 0, because a
    /// comparison with NaN fails.
    /// </summary>
    public override bool Eval(IContext context) => number.Eval(context) > 0;
}

sealed class BooleanUnaryNode(BooleanNode operand, Func<bool, bool> operation) : BooleanNode
{
    public override bool Eval(IContext context) => operation(operand.Eval(context));
}

sealed class ComparisonBinaryNode(DoubleNode left, DoubleNode right, Func<double, double, bool> comparison) : BooleanNode
{
    public override bool Eval(IContext context) => comparison(left.Eval(context), right.Eval(context));
}

/// <summary>Always evaluates both sides, the left one first.</summary>
sealed class ConditionalBinaryNode(BooleanNode left, BooleanNode right, Func<bool, bool, bool> operation) : BooleanNode
{
    public override bool Eval(IContext context) => operation(left.Eval(context), right.Eval(context));
}
