layout(location = 0) in vec2 position;
layout(location = 1) in vec4 place;
layout(location = 2) in vec4 form;
layout(location = 3) in vec4 more;
layout(location = 4) in vec4 fill;
layout(location = 5) in vec4 line;

// From the canvas to the picture.
uniform mat4 toClip;

out vec2 atCanvas;
out vec4 atPlace;
out vec4 atFill;
out vec4 atLine;
flat out vec4 atForm;
flat out vec4 atMore;

void main()
{
    atCanvas = position;
    atPlace = place;
    atForm = form;
    atMore = more;
    atFill = fill;
    atLine = line;
    gl_Position = toClip * vec4(position, 0.0, 1.0);
}
