namespace Morvex.Engine;

public enum Ease { OutQuad, Linear, InQuad, InOutQuad, OutCubic, InCubic, InOutSine, OutBack, InOutBounce, InOutElastic }
