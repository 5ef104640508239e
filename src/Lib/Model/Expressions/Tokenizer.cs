/*
 * Turns the text into a stream in which just the current token is visible. The constructor reads
 * the first token, so Token is valid at once, and each NextToken replaces it. Between calls,
 * current holds the first character not yet used and next the index after it. Number and
 * Identifier keep their former values when a token of another kind is read, so they count only
 * while Token names their kind.
 */
using System.Globalization;
using System.Text;

namespace SimpleExpressionEngine;

public enum Token
{
    EOF,
    Add,
    Subtract,
    Multiply,
    Divide,
    OpenParens,
    CloseParens,
    Comma,
    Identifier,
    Number,
    And,
    Or,
    Not,
    GreaterThan,
    GreaterEqual,
    LessThan,
    LessEqual,
    Equal,
    NotEqual,
}

/// <summary>Splits an expression into tokens. It reads single bytes, so names must be ASCII.</summary>
public sealed class Tokenizer
{
    readonly byte[] text;
    int next;
    char current;

    public Tokenizer(string text)
    {
        this.text = Encoding.UTF8.GetBytes(text);
        // current must be filled first, because NextToken starts by looking at it.
        NextChar();
        NextToken();
    }

    public Token Token { get; private set; }
    public double Number { get; private set; }
    public string Identifier { get; private set; } = "";

    /// <summary>
    /// '\0' stands for the end of the text, and further calls keep returning it.
    /// </summary>
    void NextChar() => current = next < text.Length ? (char)text[next++] : '\0';

    public void NextToken()
    {
        while (char.IsWhiteSpace(current))
            NextChar();
        if (char.IsDigit(current) || current == '.')
            ReadNumber();
        else if (char.IsLetter(current) || current == '_')
            ReadIdentifier();
        else
            Token = ReadSymbol();
    }

    Token ReadSymbol()
    {
        char symbol = current;
        if (symbol == '\0')
            return Token.EOF;
        // Stepping past the symbol first lets Follows look at the second character. The end
        // returns before this, so NextToken can be called there repeatedly.
        NextChar();
        return symbol switch
        {
            '+' => Token.Add,
            '-' => Token.Subtract,
            '*' => Token.Multiply,
            '/' => Token.Divide,
            '(' => Token.OpenParens,
            ')' => Token.CloseParens,
            ',' => Token.Comma,
            '!' => Follows('=') ? Token.NotEqual : Token.Not,
            '<' => Follows('=') ? Token.LessEqual : Token.LessThan,
            '>' => Follows('=') ? Token.GreaterEqual : Token.GreaterThan,
            '&' => Follows('&') ? Token.And : throw new FormatException("unsupport bit-wise and yet"),
            '|' => Follows('|') ? Token.Or : throw new FormatException("unsupport bit-wise or yet"),
            '=' => Follows('=') ? Token.Equal : throw new FormatException("unsupport assign local variant yet"),
            _ => throw new FormatException($"Unexpected character: {symbol}"),
        };
    }

    bool Follows(char second)
    {
        if (current != second)
            return false;
        NextChar();
        return true;
    }

    void ReadNumber()
    {
        var digits = new StringBuilder();
        // Stops at the second of two adjacent points: "1..2" becomes the numbers 1 and 0.2.
        // "1.2.3" is collected whole, and double.Parse then throws a FormatException.
        while (char.IsDigit(current) || current == '.' && !(digits.Length > 0 && digits[^1] == '.'))
        {
            digits.Append(current);
            NextChar();
        }
        Number = double.Parse(digits.ToString(), NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture);
        Token = Token.Number;
    }

    void ReadIdentifier()
    {
        var name = new StringBuilder();
        // Digits may follow the first character, and upper and lower case are kept as written.
        while (char.IsLetterOrDigit(current) || current == '_')
        {
            name.Append(current);
            NextChar();
        }
        Identifier = name.ToString();
        Token = Token.Identifier;
    }
}
